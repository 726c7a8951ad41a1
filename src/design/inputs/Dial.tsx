/*
 * Shows a horizontal list whose centred item is the chosen one. Scrolling writes to the shared
 * value `offset`, from which each `Item` derives its colour and a reaction derives the centred
 * index, without a React render per frame. `onChangeLine` reports that index to the caller. In the
 * other direction, the first layout, a press on an item and the steps from `getListProps` all move
 * the list through `scrollTo`. The list's side padding makes the offset of an item's centred
 * position simply its index times `ITEM_WIDTH`.
 */
import { memo, useCallback, useEffectEvent, useLayoutEffect, useRef, useState } from "react";
import { Dimensions, type FlatList, StyleSheet, View } from "react-native";
import Animated, {
  interpolateColor,
  type SharedValue,
  useAnimatedReaction,
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useSharedValue,
} from "react-native-reanimated";
import { scheduleOnRN } from "react-native-worklets";
import { Touchable } from "../primitives/Touchable";
import { designSystem, SEPARATOR_HEIGHT } from "../tokens/designSystem";
import { appTheme } from "../tokens/theme";
import { centredIndex, ITEM_WIDTH } from "./dial/items";
import { getListProps, snapStyle } from "./dial/listProps";

const { gray1, gray2, gray5 } = designSystem.colors;

type DialItem = { title: string };

type ItemProps = DialItem & {
  index: number;
  isSelected: boolean;
  /**
   * The list's live scroll position, shared by all items.
   */
  offset: SharedValue<number>;
  onPress: (index: number) => void;
};

/**
 * Memoised, so a new `selectedTab` renders again only the items whose `isSelected` changes. This
 * relies on `onPress` staying the same function.
 */
const Item = memo(function Item({ title, index, isSelected, offset, onPress }: ItemProps) {
  // The scroll offset at which this item is centred. If `ITEM_WIDTH` were 60, item 3 would be
  // centred at 180, and at 150 its colour would be halfway between gray2 and gray1.
  const itemOffset = index * ITEM_WIDTH;
  const color = useAnimatedStyle(() => ({
    color: interpolateColor(
      offset.value,
      [itemOffset - ITEM_WIDTH, itemOffset, itemOffset + ITEM_WIDTH],
      [gray2, gray1, gray2],
    ),
  }));
  return (
    <Touchable accessible={false} focusable={false} onPress={() => onPress(index)} style={[styles.item, snapStyle]}>
      <Animated.Text
        allowFontScaling={false}
        numberOfLines={1}
        testID={`alternateOption-dialLabel-${index}`}
        style={[styles.label, isSelected && styles.selected, color]}
      >
        {title}
      </Animated.Text>
    </Touchable>
  );
});

/**
 * A hairline with a thicker bar, one item wide, in its middle. One goes above the list and one
 * below, to frame the centred item.
 */
const CentreMark = ({ isUpper = false }) => (
  <View style={styles.hairline}>
    <View style={[styles.bar, isUpper ? { top: 0 } : { bottom: 0 }]} />
  </View>
);

type Props = {
  /** Tells screen readers what is chosen here. */
  "aria-label": string;
  values: readonly DialItem[];
  /** Receives the scroll offset, for the caller's own animations. */
  scrollValue?: SharedValue<number>;
  /** Called with every item that passes the centre, not only with the final one. */
  onChangeLine?: (index: number) => void;
  /** The index of the item that it opens on and shows in bold. */
  selectedTab?: number;
};

/**
 * A row of short labels that snaps one of them to its centre. Import it only in sheets and screens that load later, because it
 * imports Reanimated, which the first screen doesn't need.
 */
export const Dial = memo(function Dial({
  "aria-label": label,
  values,
  scrollValue,
  onChangeLine,
  selectedTab = 0,
}: Props) {
  const list = useRef<FlatList>(null);
  // Assumes the window's width until the first layout.
  const [layout, setLayout] = useState({ width: Dimensions.get("window").width, isMeasured: false });
  // Written by the scroll handler only, so it also follows the jumps made by `scrollTo`.
  const offset = useSharedValue(0);
  // A shared value rather than state, because the reaction below reads it on the UI thread.
  const hasRendered = useSharedValue(false);

  const onScroll = useAnimatedScrollHandler(({ contentOffset }) => {
    offset.value = contentOffset.x;
    if (scrollValue) scrollValue.value = contentOffset.x;
  });
  // Until the first layout, the offset is 0, whichever item is selected.
  useAnimatedReaction(
    () => centredIndex(offset.value, values.length),
    (index, previous) => {
      // The first run has no previous index and would otherwise report item 0. The reaction runs
      // on the UI thread, so the caller's function has to be scheduled on the JavaScript thread.
      if (index !== previous && hasRendered.value && onChangeLine) scheduleOnRN(onChangeLine, index);
    },
  );

  // Has no dependencies, so its identity never changes and the memoised items aren't rendered
  // again because of it.
  const scrollTo = useCallback(
    (index: number, animated = true) => list.current?.scrollToOffset({ offset: index * ITEM_WIDTH, animated }),
    [],
  );
  // Reads the latest `selectedTab` without making it a dependency of the effect. A caller may
  // therefore feed `onChangeLine` back into `selectedTab` without the list being pulled to that
  // item during a drag.
  const centreSelected = useEffectEvent(() => scrollTo(selectedTab, /* animated */ false));
  // Runs after each layout, since `onLayout` sets a new object every time. By then the padding for
  // the measured width is in place, so the item lands in the centre. The flag is set before the
  // jump, so the jump itself may be reported through `onChangeLine`.
  useLayoutEffect(() => {
    if (!layout.isMeasured) return;
    hasRendered.value = true;
    centreSelected();
  }, [layout, hasRendered]);

  const listProps = getListProps({
    label,
    titles: values.map(({ title }) => title),
    selectedIndex: selectedTab,
    // Steps from the live offset rather than from `selectedTab`, so it also works when the caller
    // doesn't update that prop.
    moveBy: (step) => scrollTo(centredIndex(offset.value + step * ITEM_WIDTH, values.length), /* animated */ false),
  });
  // With a width of 390 and items of 60, the padding is 165, so item 0 spans 165 to 225 around the
  // centre at 195. The initial render covers the items up to the selected one and about half a
  // width beyond it, so that the opening jump doesn't land on blank space.
  return (
    <View style={styles.dial}>
      <CentreMark isUpper />
      <Animated.FlatList
        ref={list}
        {...listProps}
        horizontal
        data={values}
        keyExtractor={(_, index) => String(index)}
        renderItem={({ item, index }) => (
          <Item
            title={item.title}
            index={index}
            isSelected={index === selectedTab}
            offset={offset}
            onPress={scrollTo}
          />
        )}
        getItemLayout={(_, index) => ({ length: ITEM_WIDTH, offset: index * ITEM_WIDTH, index })}
        initialNumToRender={selectedTab + Math.round(layout.width / ITEM_WIDTH)}
        contentContainerStyle={{ paddingHorizontal: (layout.width - ITEM_WIDTH) / 2 }}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={onScroll}
        onLayout={({ nativeEvent }) => setLayout({ width: nativeEvent.layout.width, isMeasured: true })}
      />
      <CentreMark />
    </View>
  );
});

const styles = StyleSheet.create({
  dial: { width: "100%", paddingTop: 18, paddingBottom: 24 },
  hairline: { height: SEPARATOR_HEIGHT, backgroundColor: gray5, alignItems: "center", zIndex: 1 },
  bar: { position: "absolute", width: ITEM_WIDTH, height: 2, backgroundColor: gray1 },
  item: { width: ITEM_WIDTH, alignItems: "center", paddingVertical: appTheme.spacing.s10 },
  label: { fontSize: 17, lineHeight: 24, fontWeight: "400", letterSpacing: -0.23, fontVariant: ["tabular-nums"] },
  selected: { fontWeight: "600" },
});
