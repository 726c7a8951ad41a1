import { type ReactNode, useRef } from "react";
import { type GestureResponderEvent, StyleSheet, View, type ViewStyle } from "react-native";
import { isSecondPress } from "../../../device/presses/secondPress";
import { Touchable } from "../../primitives/Touchable";
import { common } from "../../tokens/common";

/** How far a finger may slide on a key before it no longer presses it. */
const SLACK = 30;

const placeOf = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.changedTouches[0];

type Props = { label: string; cell: ViewStyle; testID?: string; onPress: () => void; children: ReactNode };

/**
 * A key that hears every finger. The kit's touchables follow one finger at a time, and lose what two thumbs type in
 * quick turns. They still take the presses of mouse, keyboard and screen reader.
 */
export function Key({ label, cell, onPress, children, testID }: Props) {
  const start = useRef<{ pageX: number; pageY: number }>(undefined);
  const touchedUntil = useRef(Number.NEGATIVE_INFINITY);
  return (
    <View
      style={cell}
      onTouchStart={(event) => {
        start.current = isSecondPress() ? undefined : placeOf(event);
        touchedUntil.current = Number.POSITIVE_INFINITY;
      }}
      onTouchCancel={() => {
        touchedUntil.current = performance.now();
      }}
      onTouchEnd={(event) => {
        touchedUntil.current = performance.now();
        event.preventDefault(); // else a browser reports the same press as a click
        const { pageX, pageY } = placeOf(event);
        const from = start.current;
        if (from && Math.hypot(pageX - from.pageX, pageY - from.pageY) < SLACK) onPress();
      }}
    >
      <Touchable
        role="button"
        aria-label={label}
        testID={testID}
        style={styles.key}
        onPress={() => {
          // Phones report a finger's press here too, just before or after its end.
          if (performance.now() - touchedUntil.current > 100) onPress();
        }}
      >
        {children}
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  key: { ...common.grow, ...common.alignCenter, ...common.justifyCenter },
});
