import { type PropsWithChildren, useState } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { CloseIcon } from "../icons/CloseIcon";
import { TipIcon } from "../icons/TipIcon";
import { Text } from "../primitives/Text";
import { Touchable } from "../primitives/Touchable";
import { designSystem } from "../tokens/designSystem";

type Direction = "bottom" | "top" | "left";

type Props = PropsWithChildren<{
  tooltipText?: string;
  /** What its children show, for those who don't see them. Without it they hear the explanation. */
  "aria-label"?: string;
  /** Its children are a button of their own. Keyboard and screen reader press that one. */
  isAroundButton?: boolean;
  /** Where the bubble stands, seen from what it explains. */
  direction?: Direction;
  initialState?: "hidden" | "visible";
  /** Laid over the bubble's usual place in the parent. */
  tooltipContentPosition?: Pick<ViewStyle, "top" | "right" | "bottom" | "left">;
  tooltipContentStyles?: StyleProp<ViewStyle>;
  viewStyles?: StyleProp<ViewStyle>;
  /** Runs whenever the bubble opens or closes. */
  performSideEffectOnClose?: () => void;
}>;

/** A bubble of explanation beside its children. A press on them, or on its cross, opens and closes it. */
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
        <View style={[styles.bubble, places[direction], tooltipContentPosition]}>
          <View style={tips[direction]}>
            <TipIcon color={designSystem.colors.gray5} />
          </View>
          <View style={[styles.body, direction === "left" && styles.low, tooltipContentStyles]}>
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
  /** No higher than a navigation bar, whose button it may stand beside. */
  low: { minHeight: 56, paddingVertical: 8 },
  text: { flexGrow: 1, flexShrink: 1 },
});

const places = StyleSheet.create({
  bottom: { right: 6, top: 40 },
  top: { right: 6, bottom: 50, flexDirection: "column-reverse" },
  left: { right: 30, top: -16, flexDirection: "row-reverse", alignItems: "center" },
});

const tips = StyleSheet.create({
  bottom: { alignSelf: "flex-end", marginRight: 14 },
  top: { alignSelf: "flex-end", marginRight: 14, transform: [{ rotate: "180deg" }] },
  // Turned, it is still as wide as before.
  left: { marginLeft: -5, transform: [{ rotate: "90deg" }] },
});
