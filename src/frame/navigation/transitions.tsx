import {
  CardStyleInterpolators,
  type StackCardInterpolationProps,
  type StackNavigationOptions,
} from "@react-navigation/stack";
import { Animated, Easing } from "react-native";
import { common } from "../../design/tokens/common";
import { designSystem } from "../../design/tokens/designSystem";
import { isAndroid, isWeb } from "../../device/platform/platform";
import { Product } from "../../foundation/product";
import { currentJurisdiction } from "../../foundation/user";

const slideUpCardInterpolator = ({ current, inverted, layouts: { screen } }: StackCardInterpolationProps) => ({
  cardStyle: {
    transform: [
      {
        translateY: Animated.multiply(
          current.progress.interpolate({
            inputRange: [0, 1],
            outputRange: [screen.height, 0],
            extrapolate: "clamp",
          }),
          inverted,
        ),
      },
    ],
  },
});

const navAnim = {
  slideUp: { cardStyleInterpolator: slideUpCardInterpolator, gestureDirection: "vertical" },
  noAnimate: { cardStyleInterpolator: CardStyleInterpolators.forNoAnimation },
} satisfies Record<string, StackNavigationOptions>;

const immediate = { animation: "timing", config: { duration: 0, easing: Easing.step0 } } as const;

const overlay = {
  presentation: "transparentModal",
  gestureEnabled: false,
  cardStyle: common.backgroundColorTransparent,
  cardStyleInterpolator: () => ({
    containerStyle: { opacity: 1, ...common.backgroundColorTransparent },
    cardStyle: common.backgroundColorTransparent,
  }),
  transitionSpec: { open: immediate, close: immediate },
} satisfies StackNavigationOptions;

/** The user can't drag the screen away. */
const gestureDisabled = { gestureEnabled: false } satisfies StackNavigationOptions;

export const transitions = {
  withoutAnimation: { animation: "none" },
  fullHeight: { cardStyle: common.flex },
  slideUp: navAnim.slideUp,
  slideUpFullHeight: { ...navAnim.slideUp, cardStyle: common.flex },
  slideUpGestureDisabled: { ...navAnim.slideUp, ...gestureDisabled },
  slideUpOnIos: { ...navAnim.slideUp, ...gestureDisabled, animation: isWeb || isAndroid ? "none" : "default" },
  gestureDisabled,
  gestureDisabledFullHeight: { ...gestureDisabled, cardStyle: common.flex },
  /** Appears without animation above the previous screen, which stays visible. */
  overlay,
  searchOverlay: {
    ...overlay,
    cardStyle: [common.flex, common.backgroundColorTransparent],
    animation: isAndroid ? "none" : "default",
  },
  /** For a screen that draws and animates a sheet itself. The previous screen stays visible behind it. */
  sheetOverlay: { animation: "none", presentation: "transparentModal" },
  errorModal: ({ route }: { route: { params?: { gestureEnabled?: boolean; closeIconMode?: string } } }) => ({
    gestureEnabled: route.params?.gestureEnabled,
    ...(route.params?.closeIconMode === "back" ? {} : navAnim.slideUp),
  }),
  verificationSuccess: () => ({
    ...gestureDisabled,
    ...(currentJurisdiction.getState().product === Product.Sportsbook ? navAnim.slideUp : navAnim.noAnimate),
  }),
} satisfies Record<string, StackNavigationOptions | ((props: never) => StackNavigationOptions)>;

export const containerBackground = designSystem.colors.gray8;
