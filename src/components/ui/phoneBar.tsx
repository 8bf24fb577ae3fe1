import { createContext, type ReactNode, useContext, useMemo } from 'react';
import { Platform } from 'react-native';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';

/** The part of the lower inset that parents already keep free. */
const ReservedInset = createContext(0);
const PageInset = createContext<number | undefined>(undefined);

/**
 * Wraps a whole page. Sheets that open over it need the inset of the page, even if they are opened from inside an
 * `AboveBar`, where the inset is 0.
 */
export function KnowsPhoneBar({ children }: { children: ReactNode }) {
  return <PageInset value={useSafeAreaInsets().bottom}>{children}</PageInset>;
}

/** Height of the phone's navigation bar or home indicator, at the lower edge of the screen. */
export function usePhoneBar(): number {
  const { bottom } = useSafeAreaInsets();
  return useContext(PageInset) ?? bottom;
}

interface AboveBarProps {
  /** The phone's own bar, or the tab bar, which covers the phone's. */
  bar: 'phone' | 'tabs';
  children: ReactNode;
}

/** For content that ends above a bar. Nothing inside keeps the space of the phone's bar free again. */
export function AboveBar({ bar, children }: AboveBarProps) {
  const insets = useSafeAreaInsets();
  const outerInset = useContext(ReservedInset);
  const reserved = bar === 'phone' ? outerInset + insets.bottom : 0;
  const inside = useMemo(() => ({ ...insets, bottom: 0 }), [insets]);
  return (
    <ReservedInset value={reserved}>
      <SafeAreaInsetsContext value={inside}>{children}</SafeAreaInsetsContext>
    </ReservedInset>
  );
}

/** On Android the phone's bar comes on top of the requested space. On iOS it lies within that space. */
export const roomBelow = (system: string, space: number, { bar = 0, reserved = 0 }): number =>
  system === 'ios' ? Math.max(space - reserved, bar) : space + bar;

/** Space below the last element of a page or a sheet. */
export const useRoomBelow = (space: number): number =>
  roomBelow(Platform.OS, space, { bar: useSafeAreaInsets().bottom, reserved: useContext(ReservedInset) });
