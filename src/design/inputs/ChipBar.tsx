import { type ComponentRef, type ReactNode, type RefObject, useRef } from "react";
import { ScrollView, type ScrollViewProps, StyleSheet, useWindowDimensions, View } from "react-native";
import { showScrollIndicator } from "../../device/platform/platform";

/** In browsers, tabs around the bar would otherwise follow the finger too. */
const stopSwipePropagation: ScrollViewProps = { onTouchMove: (event) => event.stopPropagation() };

/**
 * Returns a function that scrolls a chip to the middle of its bar. Each width includes the gap after the chip. `barWidth` defaults to the
 * window's width.
 */
export function useScrollToCenter(
  widths: RefObject<number[]>,
  bar: RefObject<ComponentRef<typeof ScrollView> | null>,
  barWidth?: RefObject<number | undefined>,
) {
  const { width: windowWidth } = useWindowDimensions();
  return (index: number) => {
    const width = barWidth?.current ?? windowWidth;
    const chipLeft = widths.current.slice(0, index).reduce((sum, chipWidth) => sum + chipWidth, 0);
    const chipWidth = widths.current[index] ?? 0;
    bar.current?.scrollTo({ x: Math.max(0, chipLeft - (width - chipWidth) / 2), animated: true });
  };
}

type Props<Item> = {
  items: readonly Item[];
  idOf: (item: Item) => string;
  onChoose: (item: Item) => void;
  /** Renders a chip, which calls `choose` when pressed. */
  children: (item: Item, choose: () => void, index: number) => ReactNode;
};

/** A row of chips that scrolls the chosen one to its middle. */
export function ChipBar<Item>({ items, idOf, onChoose, children }: Props<Item>) {
  const bar = useRef<ComponentRef<typeof ScrollView>>(null);
  const widths = useRef<number[]>([]);
  const barWidth = useRef<number>(undefined);
  const scrollToCenter = useScrollToCenter(widths, bar, barWidth);
  return (
    <ScrollView
      ref={bar}
      horizontal
      {...stopSwipePropagation}
      showsHorizontalScrollIndicator={showScrollIndicator}
      style={styles.bar}
      contentContainerStyle={styles.chips}
      onLayout={({ nativeEvent }) => {
        barWidth.current = nativeEvent.layout.width;
      }}
    >
      {items.map((item, index) => (
        <View
          key={idOf(item)}
          style={styles.chip}
          onLayout={({ nativeEvent }) => {
            widths.current[index] = nativeEvent.layout.width;
          }}
        >
          {children(
            item,
            () => {
              onChoose(item);
              scrollToCenter(index);
            },
            index,
          )}
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  bar: { flexGrow: 0 },
  chips: { paddingHorizontal: 16 },
  chip: { paddingRight: 8 },
});
