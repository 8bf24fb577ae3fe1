import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { type ObservableMap, observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import {
  type ContextType,
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useId,
  useLayoutEffect,
  useState,
} from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { type Page, useInFront, useIsPageInFront } from '../../hooks/useInFront';
import { KnowsPhoneBar } from '../ui/phoneBar';
import { TouchPauseOnReturn } from '../ui/TouchPause';
import { Beneath } from './Beneath';
import { Covering, newCovers } from './covers';

type Layers = ObservableMap<string, ReactNode>;

const newLayers = (): Layers => observable.map({}, { deep: false });

/** What belongs to no page lies over all of them. */
const overAll = newLayers();
const Place = createContext(overAll);
const coversOfAll = newCovers();

/** The places of all open pages, and how to ask whether one is in front. */
const places = new Map<Layers, () => boolean>();

const put = (layers: Layers, id: string, layer: ReactNode) =>
  runInAction(() => {
    if (layer) layers.set(id, layer);
    else layers.delete(id);
  });

interface OfPageProps {
  page: Page;
  route: ContextType<typeof NavigationRouteContext>;
  children: ReactNode;
}

/**
 * A layer knows its page, as if it was drawn inside it. The tabs share one place, over the tab bar: there it hides
 * while another tab is chosen, and keeps what was typed.
 */
function OfPage({ page, route, children }: OfPageProps) {
  const isPlaceInFront = useInFront();
  const isHidden = !useIsPageInFront(page) && isPlaceInFront;
  return (
    <NavigationContext value={page}>
      <NavigationRouteContext value={route}>
        <View
          aria-hidden={isHidden}
          style={[StyleSheet.absoluteFill, isHidden ? styles.hidden : styles.shown]}
        >
          {children}
        </View>
      </NavigationRouteContext>
    </NavigationContext>
  );
}

/** Draws something over its page for as long as its component gives it. */
export function useLayer(layer: ReactNode): void {
  const id = useId();
  const layers = useContext(Place);
  const page = useContext(NavigationContext);
  const route = useContext(NavigationRouteContext);
  useLayoutEffect(() =>
    put(
      layers,
      id,
      layer && (
        <OfPage page={page} route={route}>
          {layer}
        </OfPage>
      ),
    ),
  );
  useEffect(() => () => put(layers, id, null), [id, layers]);
}

function Closing({ onClosed, children }: { onClosed: () => void; children: ReactNode }) {
  useEffect(() => onClosed, []);
  return children;
}

let shown = 0;

/**
 * Draws something over the page in front, for those who are no component. Returns the way to take it away. It goes
 * with its page too: `onClosed` tells whoever waits for an answer.
 */
export function showLayer(layer: ReactNode, onClosed: () => void): () => void {
  shown += 1;
  const id = `shown-${shown}`;
  const [layers = overAll] = [...places].find(([, isInFront]) => isInFront()) ?? [];
  put(layers, id, <Closing onClosed={onClosed}>{layer}</Closing>);
  return () => put(layers, id, null);
}

interface LayerProps {
  onGone: () => void;
  children: ReactNode;
}

function Layer({ onGone, children }: LayerProps) {
  useLayoutEffect(() => onGone, []);
  return children;
}

const Layers = observer(function Layers({ of }: { of: Layers }) {
  /** How many have gone: the second tap of a double one must not press what lay beneath the last. */
  const [gone, setGone] = useState(0);
  const onGone = () => setGone((count) => count + 1);
  return (
    <>
      {[...of].map(([id, layer]) => (
        <Layer key={id} onGone={onGone}>
          {layer}
        </Layer>
      ))}
      {gone > 0 && <TouchPauseOnReturn key={gone} isAfterSheet />}
    </>
  );
});

/** A page and the sheets that belong to it: they lie over it, are covered with it and go with it. */
export function PageWithSheets({ children }: { children: ReactNode }) {
  const [layers] = useState(newLayers);
  const [covers] = useState(newCovers);
  const page = useContext(NavigationContext);
  useEffect(() => {
    places.set(layers, () => page?.isFocused() ?? true);
    return () => void places.delete(layers);
  }, [layers, page]);
  return (
    <Place value={layers}>
      <KnowsPhoneBar>
        <Beneath covers={covers}>{children}</Beneath>
        <Covering value={covers}>
          <Layers of={layers} />
        </Covering>
      </KnowsPhoneBar>
    </Place>
  );
}

/** The place above all pages and below the toasts, for sheets that belong to none. */
export const SheetHost = () => (
  <Covering value={coversOfAll}>
    <Layers of={overAll} />
  </Covering>
);

/** Around all pages: the sheets of `SheetHost` lie over them. */
export const BeneathSheetHost = ({ children }: { children: ReactNode }) => (
  <Beneath covers={coversOfAll}>{children}</Beneath>
);

const styles = StyleSheet.create({
  shown: { pointerEvents: 'box-none' },
  // Browsers take `visibility` besides, which keeps the keyboard out.
  hidden: { pointerEvents: 'none', opacity: 0, visibility: 'hidden' } as ViewStyle,
});
