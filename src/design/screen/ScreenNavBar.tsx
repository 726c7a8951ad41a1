import { NavigationRouteContext, useNavigation } from "@react-navigation/native";
import { type ReactNode, use } from "react";
import { type Animated, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from "react-native";
import { notifyButtonPressListeners } from "../../device/presses/buttonPresses";
import { t } from "../../foundation/texts/texts";
import { BackArrowIcon } from "../icons/BackArrowIcon";
import { CloseIcon } from "../icons/CloseIcon";
import { SizedBox } from "../primitives/Box";
import { Text } from "../primitives/Text";
import { Touchable } from "../primitives/Touchable";
import { common } from "../tokens/common";
import type { TextVariant } from "../tokens/theme";
import { LineSeparator } from "./LineSeparator";
import { webMaxWidthStyle } from "./MaxWidthWrapper";

export const SCREEN_NAV_BAR_HEIGHT = 60;

const closeIcons = { back: BackArrowIcon, close: CloseIcon, none: null };

export type ScreenNavBarProps = {
  title?: string;
  titleVariant?: TextVariant;
  titleOverrideStyle?: StyleProp<TextStyle>;
  showNavbarTitle?: boolean;
  /** Replaces the title. */
  children?: ReactNode;
  subTitle?: string;
  closeIconMode?: keyof typeof closeIcons;
  /** Replaces the default, which goes back one screen. */
  onClose?: () => void;
  /** Called on every press of back or close, before `onClose`. */
  handlePressTracking?: () => void;
  rightIcon?: ReactNode;
  /** Shown below the bar. */
  secondaryBar?: ReactNode;
  /** The content's scroll offset. A line shows below the bar once it has scrolled. */
  scrollAnim?: Animated.Value;
  /** Aligns the bar with content that is wider than a column of text. */
  isWide?: boolean;
  style?: StyleProp<ViewStyle>;
};

export function ScreenNavBar({
  title = "",
  titleVariant = "titleLarge",
  titleOverrideStyle,
  showNavbarTitle = true,
  children,
  subTitle,
  closeIconMode = "back",
  onClose,
  handlePressTracking,
  rightIcon,
  secondaryBar,
  scrollAnim,
  isWide = false,
  style,
}: ScreenNavBarProps) {
  const navigation = useNavigation();
  const screen = use(NavigationRouteContext)?.key;
  const ControlIcon = closeIcons[closeIconMode];
  const close = () => {
    notifyButtonPressListeners(screen); // the user has read this screen, perhaps a payment's outcome
    handlePressTracking?.();
    if (onClose) onClose();
    else navigation.goBack();
  };
  return (
    <>
      <View style={[styles.bar, isWide ? styles.wide : common.narrow, style]}>
        <View style={styles.left}>
          {ControlIcon ? (
            <Touchable
              testID="backArrow"
              role="button"
              aria-label={closeIconMode === "back" ? "Back" : t("close")}
              hitSlop={12}
              onPress={close}
            >
              <ControlIcon />
            </Touchable>
          ) : null}
        </View>
        {children ??
          (showNavbarTitle ? (
            <View style={styles.title} testID={`screenTitle-${title.replace(/\s/g, "_")}`}>
              <Text
                role={title ? "heading" : undefined}
                variant={titleVariant}
                textAlign="center"
                style={titleOverrideStyle}
              >
                {title}
              </Text>
              {subTitle ? (
                <>
                  <SizedBox height={5} />
                  <Text fontSize={13} lineHeight={16} color="gray3" textAlign="center">
                    {subTitle}
                  </Text>
                </>
              ) : null}
            </View>
          ) : null)}
        <View style={styles.right}>{rightIcon ?? <SizedBox value={5} />}</View>
      </View>
      {secondaryBar}
      {scrollAnim ? <LineSeparator style={{ opacity: scrollAnim }} /> : null}
    </>
  );
}

const styles = StyleSheet.create({
  bar: { ...common.spaceBetweenRow, minHeight: SCREEN_NAV_BAR_HEIGHT, paddingHorizontal: 16 },
  wide: { ...webMaxWidthStyle, width: "100%", alignSelf: "center" },
  left: { flex: 1, minWidth: 32, alignItems: "flex-start" },
  title: { alignItems: "center", flexShrink: 1 },
  right: { flex: 1, minWidth: 32, alignItems: "flex-end" },
});
