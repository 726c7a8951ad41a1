import { type ComponentRef, createContext, type ReactNode, useRef, useState } from "react";
import {
  Animated,
  type LayoutChangeEvent,
  type ScrollView,
  type ScrollViewProps,
  StyleSheet,
  View,
} from "react-native";
import { nativeDriverValue, showScrollIndicator } from "../../device/platform/platform";
import { common } from "../tokens/common";
import { BottomBar } from "./BottomBar";
import { findFocusedField } from "./focus";
import { keyboardScrollProps } from "./keyboardScrollProps";
import { Screen, type ScreenProps } from "./Screen";
import { ScreenNavBar, type ScreenNavBarProps } from "./ScreenNavBar";
import { useIsShortWindow } from "./windowSize";

/** The height of an error message below a field. */
const MESSAGE_HEIGHT = 28;

/** Scrolls to the focused field and to what is below it, if that has this height. For a list of suggestions. */
export const ScrollToFieldContext = createContext((_heightBelow: number) => {});

/**
 * Scrolls to the focused field when the keyboard covers it. Phones don't always do that themselves. The keyboard makes the scroll view
 * smaller, which calls `onLayout`.
 */
function useScrollToField() {
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  const visibleHeight = useRef(0);
  const [scrollToField] = useState(() => (heightBelow: number) => {
    const content = scroller.current?.getInnerViewRef();
    if (!content) return;
    findFocusedField()?.measureLayout(content, (_left, top, _width, height) => {
      const minOffset = Math.min(top, top + height + heightBelow - visibleHeight.current);
      if (minOffset > 0) scroller.current?.scrollTo({ y: minOffset, animated: false });
    });
  });
  const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    visibleHeight.current = layout.height;
    scrollToField(MESSAGE_HEIGHT);
  };
  return { scrollToField, scrollViewProps: { ref: scroller, onLayout } };
}

type Props = {
  screenProps?: Omit<ScreenProps, "children">;
  screenNavBarProps?: Omit<ScreenNavBarProps, "scrollAnim">;
  scrollViewProps?: Omit<
    ScrollViewProps,
    "onLayout" | "onScroll" | "keyboardShouldPersistTaps" | "contentContainerStyle"
  >;
  children?: ReactNode;
  /** Shown below the scrolling content. */
  footer?: ReactNode;
};

export function ScrollableScreen({ screenProps, screenNavBarProps, scrollViewProps, children, footer }: Props) {
  const [scrollAnim] = useState(() => new Animated.Value(0));
  const [onScroll] = useState(() =>
    Animated.event([{ nativeEvent: { contentOffset: { y: scrollAnim } } }], { useNativeDriver: nativeDriverValue }),
  );
  const { scrollToField, scrollViewProps: scrollToFieldProps } = useScrollToField();
  const doBarsScrollAway = useIsShortWindow();
  const bar = <ScreenNavBar {...screenNavBarProps} scrollAnim={doBarsScrollAway ? undefined : scrollAnim} />;
  return (
    <Screen {...screenProps}>
      {doBarsScrollAway ? null : bar}
      <Animated.ScrollView
        showsVerticalScrollIndicator={showScrollIndicator}
        scrollEventThrottle={16}
        {...keyboardScrollProps}
        {...scrollViewProps}
        {...scrollToFieldProps}
        style={[footer ? common.evenScrollbarGutter : null, scrollViewProps?.style]}
        contentContainerStyle={[common.narrow, common.grow, common.paddingHorizontal]}
        keyboardShouldPersistTaps="handled"
        onScroll={onScroll}
      >
        {doBarsScrollAway ? <View style={styles.bar}>{bar}</View> : null}
        <ScrollToFieldContext value={scrollToField}>{children}</ScrollToFieldContext>
      </Animated.ScrollView>
      {footer ? <BottomBar style={common.narrow}>{footer}</BottomBar> : null}
    </Screen>
  );
}

/** The negative margin cancels the content's padding, because the bar has its own. */
const styles = StyleSheet.create({ bar: { marginHorizontal: -common.paddingHorizontal.paddingHorizontal } });
