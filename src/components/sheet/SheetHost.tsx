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
import { useObserved } from '../../stores/useObserved';
import { KnowsPhoneBar } from '../ui/phoneBar';
import { TouchPauseOnReturn } from '../ui/TouchPause';
import { CoveredContent } from './CoveredContent';
import { Covering, newCovers } from './covers';

type Layers = ObservableMap<string, ReactNode>;

const newLayers = (): Layers => observable.map({}, { deep: false });

/** Layers that belong to no page lie over all pages. */
const globalLayers = newLayers();
const PageLayers = createContext(globalLayers);
const globalCovers = newCovers();

/** The layers of each open page, with a function that returns whether the page is in front. */
const openPages = new Map<Layers, () => boolean>();

const put = (layers: Layers, id: string, layer: ReactNode) =>
  runInAction(() => {
    if (layer) layers.set(id, layer);
    else layers.delete(id);
  });

interface PageLayerProps {
  page: Page;
  route: ContextType<typeof NavigationRouteContext>;
  children: ReactNode;
}

/**
 * Gives a layer the navigation context of its page, as if it were rendered inside it. The layers of all tabs lie over
 * the tab bar, so a layer is hidden while another tab is selected. It keeps its state, such as typed text.
 */
function PageLayer({ page, route, children }: PageLayerProps) {
  const isParentInFront = useInFront();
  const isHidden = !useIsPageInFront(page) && isParentInFront;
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

/** Shows a layer over the page for as long as the calling component is mounted and passes one. */
export function useLayer(layer: ReactNode): void {
  const id = useId();
  const layers = useContext(PageLayers);
  const page = useContext(NavigationContext);
  const route = useContext(NavigationRouteContext);
  useLayoutEffect(() =>
    put(
      layers,
      id,
      layer && (
        <PageLayer page={page} route={route}>
          {layer}
        </PageLayer>
      ),
    ),
  );
  useEffect(() => () => put(layers, id, null), [id, layers]);
}

/** Whether a sheet or another layer lies over the page of the calling component, or over all pages. */
export function useHasLayers(): boolean {
  const layers = useContext(PageLayers);
  return useObserved(() => layers.size + globalLayers.size > 0);
}

function Closing({ onClosed, children }: { onClosed: () => void; children: ReactNode }) {
  useEffect(() => onClosed, []);
  return children;
}

let shown = 0;

/**
 * Shows a layer over the page in front, for code outside of components. Returns a function that closes it. The layer
 * also closes with its page. `onClosed` is called in both cases.
 */
export function showLayer(layer: ReactNode, onClosed: () => void): () => void {
  shown += 1;
  const id = `shown-${shown}`;
  const [layers = globalLayers] = [...openPages].find(([, isInFront]) => isInFront()) ?? [];
  put(layers, id, <Closing onClosed={onClosed}>{layer}</Closing>);
  return () => put(layers, id, null);
}

interface LayerProps {
  onRemoved: () => void;
  children: ReactNode;
}

function Layer({ onRemoved, children }: LayerProps) {
  useLayoutEffect(() => onRemoved, []);
  return children;
}

const Layers = observer(function Layers({ layers }: { layers: Layers }) {
  /**
   * The number of closed layers. After each one, the second tap of a double tap must not press what was under the
   * layer.
   */
  const [removedCount, setRemovedCount] = useState(0);
  const onRemoved = () => setRemovedCount((count) => count + 1);
  return (
    <>
      {[...layers].map(([id, layer]) => (
        <Layer key={id} onRemoved={onRemoved}>
          {layer}
        </Layer>
      ))}
      {removedCount > 0 && <TouchPauseOnReturn key={removedCount} isAfterSheet />}
    </>
  );
});

/** A page and its layers, which lie over it, are covered together with it and close with it. */
export function PageWithSheets({ children }: { children: ReactNode }) {
  const [layers] = useState(newLayers);
  const [covers] = useState(newCovers);
  const page = useContext(NavigationContext);
  useEffect(() => {
    openPages.set(layers, () => page?.isFocused() ?? true);
    return () => void openPages.delete(layers);
  }, [layers, page]);
  return (
    <PageLayers value={layers}>
      <KnowsPhoneBar>
        <CoveredContent covers={covers}>{children}</CoveredContent>
        <Covering value={covers}>
          <Layers layers={layers} />
        </Covering>
      </KnowsPhoneBar>
    </PageLayers>
  );
}

/** Shows the layers that belong to no page, above all pages and below the toasts. */
export const SheetHost = () => (
  <Covering value={globalCovers}>
    <Layers layers={globalLayers} />
  </Covering>
);

/** Wraps all pages, and hides them from screen readers while a layer of `SheetHost` is open. */
export const PagesUnderSheetHost = ({ children }: { children: ReactNode }) => (
  <CoveredContent covers={globalCovers}>{children}</CoveredContent>
);

const styles = StyleSheet.create({
  shown: { pointerEvents: 'box-none' },
  // In browsers `visibility` also keeps the focus out.
  hidden: { pointerEvents: 'none', opacity: 0, visibility: 'hidden' } as ViewStyle,
});
