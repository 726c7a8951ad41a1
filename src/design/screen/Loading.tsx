import { StyleSheet } from "react-native";
import { t } from "../../foundation/texts/texts";
import { BouncingDot, FadeIn } from "../motion/motion";
import { Row } from "../primitives/Box";
import { designSystem } from "../tokens/designSystem";

/** Three bouncing dots. */
export const Loading = () => (
  <Row justifyContent="center" role="progressbar" aria-label={t("loading_header")}>
    <FadeIn style={styles.dots}>
      <BouncingDot dotIndex={0} style={styles.dot} />
      <BouncingDot dotIndex={1} style={styles.dot} />
      <BouncingDot dotIndex={2} style={styles.dot} />
    </FadeIn>
  </Row>
);

const styles = StyleSheet.create({
  dots: { flexDirection: "row", gap: 4 },
  dot: { width: 8, height: 8, borderRadius: 8, backgroundColor: designSystem.colors.white },
});
