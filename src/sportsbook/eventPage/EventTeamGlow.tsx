import { StyleSheet, View } from "react-native";
import Animated, { interpolate, useAnimatedStyle } from "react-native-reanimated";
import { softCircleGradient } from "../../design/primitives/softCircle";
import { useStickyTabs } from "../../design/tabs/useStickyTabs";
import { common } from "../../design/tokens/common";
import { withOpacity } from "../../design/tokens/designSystem";
import { isWeb } from "../../device/platform/platform";

const WIDTH = 360;
/** How far the glow goes on beside a page that is narrower than its window. */
const SPILL = 210;
const circles = {
  away: { x: SPILL + 80, y: 80, radius: 90, blur: 80 },
  home: { x: WIDTH - 70, y: 80, radius: 90, blur: 80 },
};

const glowOf = (side: keyof typeof circles, color: string) => ({
  backgroundImage: softCircleGradient(circles[side], (opacity) => withOpacity(color, Number(opacity) * 0.8)),
});

/** The teams' colours behind an event's header. On phones they fade as it scrolls away. */
export function EventTeamGlow({ away, home }: { away: string; home: string }) {
  const { scrollY } = useStickyTabs();
  const fade = useAnimatedStyle(() => ({
    opacity: isWeb ? 1 : interpolate(scrollY.value, [10, 100], [1, 0], "clamp"),
  }));
  return (
    <Animated.View style={[styles.page, fade]}>
      <View style={common.narrow}>
        <View style={[styles.glow, { left: -SPILL }, glowOf("away", away)]} />
        <View style={[styles.glow, { right: -SPILL }, glowOf("home", home)]} />
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  page: { ...StyleSheet.absoluteFill, overflow: "hidden", pointerEvents: "none" },
  glow: { position: "absolute", top: 0, width: WIDTH + SPILL, height: 380 },
});
