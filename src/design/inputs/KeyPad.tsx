import { type ReactNode, useRef } from "react";
import { type GestureResponderEvent, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { isSecondPress } from "../../device/presses/strayTaps";
import { BackspaceIcon } from "../icons/BackspaceIcon";
import { Text } from "../primitives/Text";
import { Touchable } from "../primitives/Touchable";
import { useIsLowWindow } from "../screen/useIsLowWindow";
import { common } from "../tokens/common";
import { cells, keyGrid } from "./pad/keyGrid";

/** How far a finger may slide on a key before it no longer presses it. */
const SLACK = 30;

const placeOf = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.changedTouches[0];

type Props = { label: string; cell: ViewStyle; testID?: string; onPress: () => void; children: ReactNode };

/**
 * A key that hears every finger. The kit's touchables follow one finger at a time, and lose what two thumbs type in
 * quick turns. They still take the presses of mouse, keyboard and screen reader.
 */
function Key({ label, cell, onPress, children, testID }: Props) {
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
        style={keyStyles.key}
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

const keyStyles = StyleSheet.create({
  key: { ...common.grow, ...common.alignCenter, ...common.justifyCenter },
});

export type KeyPadProps = {
  onNumberPress: (digit: number) => void;
  onDecimalPress: (sign: string) => void;
  onBackspacePress: () => void;
  showDecimal?: boolean;
  /** Leaves out the room above the digits. */
  reducedHeight?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** The keys of a number pad: 1 to 9, point, 0 and backspace. In a low window they take two rows instead of four. */
export function KeyPad({
  onNumberPress,
  onDecimalPress,
  onBackspacePress,
  showDecimal = true,
  reducedHeight = false,
  style,
}: KeyPadProps) {
  const isLow = useIsLowWindow();
  const cell = isLow ? cells.sixth : cells.third;
  const sign = (text: string | number) => (
    <Text
      fontSize={28}
      fontWeight="600"
      lineHeight={33.41}
      paddingTop={reducedHeight || isLow ? "s0" : "s8"}
      style={isLow ? styles.lowSign : styles.sign}
    >
      {text}
    </Text>
  );
  const digitKey = (digit: number) => (
    <Key key={digit} cell={cell} label={String(digit)} onPress={() => onNumberPress(digit)}>
      {sign(digit)}
    </Key>
  );
  return (
    <View style={[keyGrid, style]}>
      {[1, 2, 3, 4, 5, 6, 7, 8, 9].map(digitKey)}
      {showDecimal ? (
        <Key cell={cell} label="." onPress={() => onDecimalPress(".")}>
          {sign(".")}
        </Key>
      ) : (
        <View style={cell} />
      )}
      {digitKey(0)}
      <Key cell={cell} label="Backspace" testID="backspace" onPress={onBackspacePress}>
        <BackspaceIcon />
      </Key>
    </View>
  );
}

const styles = StyleSheet.create({
  sign: { paddingBottom: 13 },
  lowSign: { paddingVertical: 4 },
});
