import { useMemo } from "react";
import { StyleSheet, View } from "react-native";
import { softCircleGradient } from "../../design/primitives/softCircle";
import { withOpacity } from "../../design/tokens/designSystem";
import { isAndroid, isIos } from "../../device/platform/platform";
import { productFlag } from "../../session/state/flagsAndTexts";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";

type Props = { homeBackgroundColor: string; awayBackgroundColor: string; rowHeight: number };

/** A glow in each team's colour at the left end of its row. It fills what it stands in. */
function GradientBackground({ homeBackgroundColor, awayBackgroundColor, rowHeight }: Props) {
  const backgroundImage = useMemo(
    () =>
      [awayBackgroundColor, homeBackgroundColor]
        .map((color, row) =>
          softCircleGradient({ x: 12, y: (row + 0.5) * rowHeight, radius: 15, blur: 20 }, (opacity) =>
            withOpacity(color, opacity),
          ),
        )
        .join(", "),
    [awayBackgroundColor, homeBackgroundColor, rowHeight],
  );
  return <View style={[styles.glow, { backgroundImage }]} />;
}

const flag = isAndroid
  ? "enable_gradient_background_game_tray_android"
  : isIos
    ? "enable_gradient_background_game_tray_ios"
    : "enable_gradient_background_game_tray";

const useGradientBackgroundGameTray = () => useJurisdictionStore(productFlag(flag));

/** The glow, where the state has it on this kind of device. */
export const GradientBackgroundGameTray = (props: Props) =>
  useGradientBackgroundGameTray() ? <GradientBackground {...props} /> : null;

const styles = StyleSheet.create({
  glow: { ...StyleSheet.absoluteFill, borderRadius: 12, overflow: "hidden", pointerEvents: "none" },
});
