import { type ComponentRef, useRef } from "react";
import type { LayoutChangeEvent, ScrollView } from "react-native";
import { findFocusedField } from "./field/findFocusedField";

/** What a message under the field takes. */
const MESSAGE_HEIGHT = 28;

/** Phones may leave the field that is typed into where it is, while the keyboard takes its place. */
export function useFieldInView() {
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    const content = scroller.current?.getInnerViewRef();
    if (!content) return;
    findFocusedField()?.measureLayout(content, (_left, top, _width, height) => {
      const hidden = top + height + MESSAGE_HEIGHT - layout.height;
      if (hidden > 0) scroller.current?.scrollTo({ y: hidden, animated: false });
    });
  };
  return { ref: scroller, onLayout };
}
