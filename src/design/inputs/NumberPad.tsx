import { type ReactNode, useEffect, useState } from "react";
import { Animated, LayoutAnimation, StyleSheet, View, type ViewProps } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { nativeDriverValue } from "../../device/platform/platform";
import { ANIMATION_SPRING_CONFIG } from "../../foundation/config/appConstants";
import { useIsShortWindow } from "../screen/windowSize";
import { common } from "../tokens/common";
import { designSystem } from "../tokens/designSystem";
import { KeyPad, type KeyPadProps, keyGrid, useWebKeyboard } from "./KeyPad";

/** The padding below the keys, in addition to the safe area. */
const EXTRA_INSET = 16;
/** In ms. The padding stays until the pad has mostly slid out, so that the keys don't jump. */
const EXTRA_INSET_DELAY = 200;

type Props = KeyPadProps & {
  /** Slides the pad in while true, and out otherwise. */
  isEditing?: boolean;
  /** Shown above the keys. It stays when they slide out. */
  toolbar?: ReactNode;
  /** Keeps the panel in the layout's flow even while it slides. */
  relativePosition?: boolean;
  /** How long the panel slides out, and how long after opening it joins the layout's flow. In milliseconds. */
  customTransitionDelay?: number;
  /** False removes the panel with the keys at once, while `isEditing` slides it out. */
  showKeyboard?: boolean;
  hasBottomSafeArea?: boolean;
  /** How far the panel slides down. */
  height?: number;
  onLayout?: ViewProps["onLayout"];
  /** Applies to the panel and again to the keys in it, so it is only for colours. */
  style?: KeyPadProps["style"];
};

function useSlide(isEditing: boolean, height: number, duration: number) {
  const [offset] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const useNativeDriver = nativeDriverValue;
    const slide = isEditing
      ? Animated.spring(offset, { ...ANIMATION_SPRING_CONFIG, toValue: 0, useNativeDriver })
      : Animated.timing(offset, { toValue: height, duration, useNativeDriver });
    slide.start();
    return () => slide.stop();
  }, [offset, isEditing, height, duration]);
  return offset;
}

/** The panel joins the layout's flow only once it has opened. */
function usePlacement(isEditing: boolean, delay: number) {
  const [position, setPosition] = useState<"absolute" | "relative">("absolute");
  const [hasExtraInset, setHasExtraInset] = useState(true);
  useEffect(() => {
    if (!isEditing) {
      setPosition("absolute");
      const timer = setTimeout(() => setHasExtraInset(false), EXTRA_INSET_DELAY);
      return () => clearTimeout(timer);
    }
    if (position === "relative") return;
    setHasExtraInset(true);
    const timer = setTimeout(() => {
      LayoutAnimation.configureNext({ duration: delay, update: { type: "linear" } });
      setPosition("relative");
    }, delay);
    return () => clearTimeout(timer);
  }, [isEditing, position, delay]);
  return { position, hasExtraInset };
}

export function NumberPad({
  isEditing = true,
  toolbar,
  relativePosition = false,
  customTransitionDelay = 300,
  showKeyboard = true,
  hasBottomSafeArea = true,
  height = 290,
  onLayout,
  style,
  ...keyPadProps
}: Props) {
  useWebKeyboard(keyPadProps, isEditing);
  const { bottom } = useSafeAreaInsets();
  const isShort = useIsShortWindow();
  const offset = useSlide(isEditing, height, customTransitionDelay);
  const { position, hasExtraInset } = usePlacement(isEditing, customTransitionDelay);
  // Browsers would still let the keyboard focus the keys of a hidden pad.
  const inertProps = { "aria-hidden": !isEditing, inert: !isEditing };
  return (
    <View onLayout={onLayout}>
      {/* The toolbar in the panel slides out with the keys, and this one takes its place. */}
      {toolbar && !isEditing ? toolbar : null}
      {showKeyboard ? (
        <Animated.View
          {...inertProps}
          style={[
            styles.panel,
            { position: relativePosition ? "relative" : position },
            hasBottomSafeArea && { paddingBottom: bottom + (hasExtraInset && !isShort ? EXTRA_INSET : 0) },
            { transform: [{ translateY: offset }] },
            !isEditing && common.pointerEventsNone,
            style,
          ]}
        >
          {toolbar ? <View style={[styles.toolbar, !isEditing && styles.slidingOut]}>{toolbar}</View> : null}
          <KeyPad {...keyPadProps} style={style} />
        </Animated.View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { ...keyGrid, bottom: 0 },
  toolbar: { ...common.full, marginTop: 6, backgroundColor: designSystem.colors.gray8 },
  slidingOut: { position: "absolute", top: 0 },
});
