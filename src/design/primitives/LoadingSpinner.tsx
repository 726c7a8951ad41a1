import { StyleSheet, View } from "react-native";
import { isAndroid } from "../../device/platform/platform";
import { t } from "../../foundation/texts/texts";
import { LogoMarkIcon } from "../icons/LogoMarkIcon";
import { Spin } from "../motion/motion";
import { common } from "../tokens/common";
import { designSystem } from "../tokens/designSystem";

const RING_WIDTH = 3;

// Android doesn't draw the arc if the other sides of the ring are fully transparent.
const invisible = isAndroid ? "rgba(0, 0, 0, 0.01)" : "rgba(0, 0, 0, 0.0)";

type Props = {
  /** Outer diameter. */
  size?: number;
  color?: string;
  /** The colour of the ring under the turning arc. */
  secondaryColor?: string;
  durationMs?: number;
  displayLogo?: boolean;
};

export function LoadingSpinner({
  size = 80,
  color = designSystem.colors.white,
  secondaryColor = "transparent",
  durationMs = 1000,
  displayLogo = true,
}: Props) {
  const circle = { width: size, height: size, borderRadius: size / 2, borderWidth: RING_WIDTH };
  return (
    <View
      role="progressbar"
      aria-label={t("loading_header")}
      style={[styles.track, circle, { borderColor: secondaryColor }]}
    >
      <Spin durationMs={durationMs} style={[styles.ring, circle, { borderTopColor: color }]} />
      {displayLogo ? (
        <View style={[StyleSheet.absoluteFill, common.alignCenter, common.justifyCenter]}>
          <LogoMarkIcon width={size * 0.5} height={size * 0.5} />
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  track: { alignSelf: "center" },
  ring: {
    position: "absolute",
    top: -RING_WIDTH,
    left: -RING_WIDTH,
    borderColor: invisible,
  },
});
