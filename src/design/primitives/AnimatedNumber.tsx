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

/** A number that rolls to its new value: down when it rises, up when it falls. */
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
  // A value that changes during the animation starts the next one from where this one was heading.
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

  const [oldText, newText] = [roll.from, roll.to].map((shown) => (hasValue(shown) ? displayFormat(shown) : ""));
  const text = { ...textProps, variant, lineHeight, numberOfLines: 1 };
  const line = { ...text, textAlign: alignText === "flex-end" ? "right" : "left" } as const;
  return (
    <Box flexDirection="row-reverse" overflow="hidden">
      {appendText ? (
        <Box>
          <Text {...text}>{appendText}</Text>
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
            <Text {...line}>{isRising ? newText : oldText}</Text>
            <Text {...line}>{isRising ? oldText : newText}</Text>
          </Animated.View>
        ) : null}
        {/* At rest this is the number. During the animation it is invisible and reserves the width of the longer value. */}
        <Text {...line} style={[line.style, isRolling && common.noOpacity]}>
          {oldText.length > newText.length ? oldText : newText}
        </Text>
      </Box>
    </Box>
  );
});

const styles = StyleSheet.create({
  stack: { position: "absolute" },
  fromAbove: { bottom: 0 },
  fromBelow: { top: 0 },
});
