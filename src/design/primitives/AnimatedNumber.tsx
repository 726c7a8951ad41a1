import { memo, useEffect, useState } from "react";
import { Animated, StyleSheet } from "react-native";
import { nativeDriverValue } from "../../device/platform/platform";
import { common } from "../tokens/common";
import { type TextVariant, textVariants } from "../tokens/theme";
import { Box } from "./Box";
import { Text, type TextProps } from "./Text";

type Value = number | null | undefined;

type Props = Omit<TextProps, "children" | "variant" | "lineHeight"> & {
  value: Value;
  decimals?: number;
  displayFormat?: (value: number) => string;
  /** Shown after the number, without the animation. */
  appendText?: string;
  alignText?: "flex-end" | "flex-start";
  lineHeight?: number;
  variant?: TextVariant;
};

const hasValue = (value: Value): value is number => value !== null && value !== undefined;

const rollBetween = (from: Value, to: Value) => ({ from, to, offset: new Animated.Value(0) });

/** A number that rolls to its new value. The digits move down when the value rises, and up when it falls. */
export const AnimatedNumber = memo(function AnimatedNumber({
  value,
  decimals = 2,
  displayFormat = (number) => number.toFixed(decimals),
  appendText,
  alignText = "flex-end",
  variant = "bodyMedium",
  lineHeight = textVariants[variant].lineHeight,
  ...textProps
}: Props) {
  const [roll, setRoll] = useState(() => rollBetween(value, value));
  // If the value changes during an animation, the next one starts from that animation's final value. The first number
  // after an empty value appears without an animation.
  if (!Object.is(roll.to, value)) setRoll(rollBetween(hasValue(roll.to) ? roll.to : value, value));

  const isRolling = !Object.is(roll.from, roll.to);
  const isRising = (roll.to ?? 0) > (roll.from ?? 0);
  useEffect(() => {
    if (!isRolling) return;
    const animation = Animated.timing(roll.offset, {
      toValue: isRising ? lineHeight : -lineHeight,
      duration: 250,
      useNativeDriver: nativeDriverValue,
    });
    animation.start(({ finished }) => {
      if (finished) setRoll(rollBetween(roll.to, roll.to));
    });
    return () => animation.stop();
  }, [roll, isRolling, isRising, lineHeight]);

  const [oldText, newText] = [roll.from, roll.to].map((number) => (hasValue(number) ? displayFormat(number) : ""));
  const appendedProps = { ...textProps, variant, lineHeight, numberOfLines: 1 };
  const numberProps = { ...appendedProps, textAlign: alignText === "flex-end" ? "right" : "left" } as const;
  return (
    <Box flexDirection="row-reverse" overflow="hidden">
      {appendText ? (
        <Box>
          <Text {...appendedProps}>{appendText}</Text>
        </Box>
      ) : null}
      <Box alignItems={alignText}>
        {isRolling ? (
          <Animated.View
            aria-hidden
            style={[
              styles.stack,
              isRising ? styles.fromAbove : styles.fromBelow,
              { transform: [{ translateY: roll.offset }] },
            ]}
          >
            <Text {...numberProps}>{isRising ? newText : oldText}</Text>
            <Text {...numberProps}>{isRising ? oldText : newText}</Text>
          </Animated.View>
        ) : null}
        {/* This is the number while nothing moves. During the animation it is invisible, and reserves the width of the longer value. */}
        <Text {...numberProps} style={[numberProps.style, isRolling && common.noOpacity]}>
          {oldText.length > newText.length ? oldText : newText}
        </Text>
      </Box>
    </Box>
  );
});

const styles = StyleSheet.create({
  // Ignored by the mouse: browsers send no click if what is pressed vanishes.
  stack: { ...common.pointerEventsNone, position: "absolute" },
  fromAbove: { bottom: 0 },
  fromBelow: { top: 0 },
});
