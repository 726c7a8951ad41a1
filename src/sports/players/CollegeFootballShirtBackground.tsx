import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { VectorPicture } from "../../design/primitives/VectorPicture";
import { designSystem } from "../../design/tokens/designSystem";
import { footballDefaultValues } from "./CollegeFootballShirt";
import { collegeFootballBackgroundPath } from "./shirts/getCollegeFootballSvg";

/** How far the shadow may reach past the shirt. */
const MARGIN = 40;
const width = footballDefaultValues.width + 2 * MARGIN;
const height = footballDefaultValues.height + 2 * MARGIN;

/** Faint outlines, each broader than the one before, add up to a shadow without the cost of a blur. */
const shadow = Array.from(
  { length: 16 },
  (_, index) => `<path d="${collegeFootballBackgroundPath}" stroke-width="${(index + 1) * 2.4}"/>`,
).join("");

const { gray8 } = designSystem.colors;
const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${-MARGIN} ${-MARGIN} ${width} ${height}"><g stroke="${gray8}" stroke-opacity=".045" stroke-linejoin="round" fill="none">${shadow}</g><path d="${collegeFootballBackgroundPath}" fill="${gray8}"/></svg>`;

/** A dark outline with a soft shadow, behind a football shirt of the usual size at the same place. */
export const CollegeFootballShirtBackground = memo(function CollegeFootballShirtBackground() {
  return (
    <View style={styles.behind}>
      <VectorPicture drawing={drawing} width={width} height={height} />
    </View>
  );
});

const styles = StyleSheet.create({
  behind: { position: "absolute", top: -MARGIN, left: -MARGIN, zIndex: -1, pointerEvents: "none" },
});
