import { StyleSheet, View } from "react-native";
import { Text } from "../../design/primitives/Text";
import { designSystem } from "../../design/tokens/designSystem";
import { useOswald } from "../../design/tokens/typefaces";
import { League } from "../../foundation/graphql/enumerations";
import { CollegeBasketballShirt } from "./CollegeBasketballShirt";
import { CollegeFootballShirt } from "./CollegeFootballShirt";
import { playerNumberFontStyle, type SizeVariant } from "./cardMeasures";
import type { ShirtColors } from "./drawings";
import type { PlayerPicture } from "./playerPicture";

type Props = Pick<PlayerPicture, "league" | "teamColor" | "teamSecondaryColor" | "arcText"> & {
  imageVariant?: SizeVariant;
  playerNumber: number;
  width: number;
};

const Shirt = ({ league, ...colors }: ShirtColors & Pick<Props, "league">) =>
  league === League.Cbb ? (
    <View style={styles.basketballShirt}>
      <CollegeBasketballShirt
        {...colors}
        width={32}
        height={55}
        maskWidth={72}
        maskHeight={72}
        maskX={-20}
        maskY={-21}
        blur={5}
      />
    </View>
  ) : (
    <View style={styles.footballShirt}>
      <CollegeFootballShirt {...colors} width={49} height={49} maskR={35} maskCX={24} maskCY={15} blur={5} />
    </View>
  );

/** A college player's number. On the largest card it is drawn on a shirt. */
export function CollegeSports({
  imageVariant = "small",
  playerNumber,
  league,
  teamColor,
  teamSecondaryColor,
  arcText,
  width,
}: Props) {
  const font = { ...playerNumberFontStyle[imageVariant], fontFamily: useOswald() };
  if (imageVariant !== "extra-large") {
    return (
      <Text color="white" textAlign="center" style={[font, { width, paddingTop: arcText ? 6 : 8 }]}>
        {playerNumber}
      </Text>
    );
  }
  return (
    <View style={{ width }}>
      <Shirt league={league} teamColor={teamColor} secondaryColor={teamSecondaryColor} />
      <Text color="white" textAlign="center" style={[font, styles.numberOnShirt]}>
        {playerNumber}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  basketballShirt: { marginTop: 10, alignItems: "center" },
  footballShirt: { marginTop: 12, alignItems: "center" },
  numberOnShirt: {
    position: "absolute",
    top: 24,
    left: 0,
    right: 0,
    fontWeight: "600",
    letterSpacing: -1.2,
    textShadowColor: designSystem.colors.gray8,
    textShadowRadius: 1,
  },
});
