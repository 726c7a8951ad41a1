import { type PropsWithChildren, useState } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { CloseIcon } from "../icons/CloseIcon";
import { TipIcon } from "../icons/TipIcon";
import { Text } from "../primitives/Text";
import { Touchable } from "../primitives/Touchable";
import { common } from "../tokens/common";
import { designSystem } from "../tokens/designSystem";

type Direction = "bottom" | "top" | "left";

type Props = PropsWithChildren<{
  tooltipText?: string;
  /** Describes the children to screen readers. Defaults to the tooltip's text. */
  "aria-label"?: string;
  /** Set it if the children are a button that takes the presses itself. Otherwise keyboards and screen readers would find two. */
  isAroundButton?: boolean;
  /** The side of the children on which the bubble opens. */
  direction?: Direction;
  initialState?: "hidden" | "visible";
  /** Overrides the bubble's default position in the parent. */
  tooltipContentPosition?: Pick<ViewStyle, "top" | "right" | "bottom" | "left">;
  tooltipContentStyles?: StyleProp<ViewStyle>;
  viewStyles?: StyleProp<ViewStyle>;
  /** Runs whenever the bubble opens or closes. */
  performSideEffectOnClose?: () => void;
}>;

/** A press on the children opens or closes a bubble that explains them. */
export function Tooltip({
  children,
  tooltipText,
  "aria-label": label = tooltipText,
  isAroundButton = false,
  direction = "bottom",
  initialState = "hidden",
  tooltipContentPosition,
  tooltipContentStyles,
  viewStyles,
  performSideEffectOnClose,
}: Props) {
  const [isShown, setIsShown] = useState(initialState !== "hidden");
  const toggle = () => {
    setIsShown(!isShown);
    performSideEffectOnClose?.();
  };
  return (
    <>
      <Touchable
        {...(isAroundButton
          ? { accessible: false, focusable: false }
          : { role: "button", "aria-label": label, "aria-expanded": isShown })}
        onPress={toggle}
        style={[styles.anchor, viewStyles]}
      >
        {children}
      </Touchable>
      {isShown ? (
        <View style={[styles.bubble, bubblePositions[direction], tooltipContentPosition]}>
          <View style={tipStyles[direction]}>
            <TipIcon color={designSystem.colors.gray5} />
          </View>
          <View style={[styles.body, direction === "left" && styles.compact, tooltipContentStyles]}>
            <Text variant="bodySmall" style={styles.text}>
              {tooltipText}
            </Text>
            <Touchable role="button" aria-label="Close" hitSlop={12} onPress={toggle}>
              <CloseIcon width={16} height={16} />
            </Touchable>
          </View>
        </View>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  anchor: { alignItems: "flex-end" },
  bubble: { position: "absolute", zIndex: designSystem.zIndex.zIndex1 },
  body: {
    ...common.highContrastOutline,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    gap: 16,
    maxWidth: 250,
    minHeight: 72,
    padding: 16,
    borderRadius: 12,
    backgroundColor: designSystem.colors.gray5,
  },
  /** Fits beside a navigation bar's button. */
  compact: { minHeight: 56, paddingVertical: 8 },
  text: { flexGrow: 1, flexShrink: 1 },
});

const bubblePositions = StyleSheet.create({
  bottom: { right: 6, top: 40 },
  top: { right: 6, bottom: 50, flexDirection: "column-reverse" },
  left: { right: 30, top: -16, flexDirection: "row-reverse", alignItems: "center" },
});

const tipStyles = StyleSheet.create({
  bottom: { alignSelf: "flex-end", marginRight: 14 },
  top: { alignSelf: "flex-end", marginRight: 14, transform: [{ rotate: "180deg" }] },
  // Rotation doesn't change the width that the layout reserves.
  left: { marginLeft: -5, transform: [{ rotate: "90deg" }] },
});
