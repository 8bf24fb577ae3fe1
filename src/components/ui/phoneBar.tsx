import { createContext, type ReactNode, useContext, useMemo } from 'react';
import { Platform } from 'react-native';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';

/** What the frames around keep free already. */
const Kept = createContext(0);
const Bar = createContext<number | undefined>(undefined);

/** Around a whole page: what opens over it reaches down to the phone's own bar, wherever on the page it was opened. */
export function KnowsPhoneBar({ children }: { children: ReactNode }) {
  return <Bar value={useSafeAreaInsets().bottom}>{children}</Bar>;
}

/** Height of the phone's own bar, at the lower edge of the screen. */
export function usePhoneBar(): number {
  const { bottom } = useSafeAreaInsets();
  return useContext(Bar) ?? bottom;
}

interface AboveBarProps {
  /** The phone's own bar, or the tab bar, which has that one beneath it. */
  bar: 'phone' | 'tabs';
  children: ReactNode;
}

/** Around what ends above a bar: nothing inside leaves room for the phone's once more. */
export function AboveBar({ bar, children }: AboveBarProps) {
  const insets = useSafeAreaInsets();
  const before = useContext(Kept);
  const kept = bar === 'phone' ? before + insets.bottom : 0;
  const inside = useMemo(() => ({ ...insets, bottom: 0 }), [insets]);
  return (
    <Kept value={kept}>
      <SafeAreaInsetsContext value={inside}>{children}</SafeAreaInsetsContext>
    </Kept>
  );
}

/** Android's keys take their room for themselves; on iPhones the bar lies within the room that the design leaves. */
export const roomBelow = (system: string, wanted: number, { bar = 0, kept = 0 }): number =>
  system === 'ios' ? Math.max(wanted - kept, bar) : wanted + bar;

/** Room under the last thing on a page or a sheet. */
export const useRoomBelow = (wanted: number): number =>
  roomBelow(Platform.OS, wanted, { bar: useSafeAreaInsets().bottom, kept: useContext(Kept) });
