import { memo, useState } from "react";
import { StyleSheet, View } from "react-native";
import { Box } from "../../design/primitives/Box";
import { Picture } from "../../design/primitives/Picture";
import { Text } from "../../design/primitives/Text";
import { Path, Svg } from "../../design/svg/svg";
import { designSystem } from "../../design/tokens/designSystem";
import { useOswald } from "../../design/tokens/typefaces";
import { CollegeBasketballShirt } from "../../sports/players/CollegeBasketballShirt";
import { CollegeFootballShirt } from "../../sports/players/CollegeFootballShirt";
import { PlayerImagePlaceholderContainer } from "../../sports/players/PlayerImagePlaceholderContainer";
import { isPlayerImgPlaceholder } from "../../sports/players/playerPicture";
import { useCanvasImageCache } from "../../sports/players/useCanvasImageCache";
import { getPlayerJerseyNumber } from "../events/playerDetails";
import { getLineValue } from "../slip/projectionChanges";
import type { ListedPick } from "./entryFigures";
import { PickMark } from "./PickMarks";
import { colorMap, getPickStatus } from "./pickStatus";

const SIZE = 40;
const RING_WIDTH = 2;
const INNER_SIZE = SIZE - 2 * RING_WIDTH;
const RADIUS = (SIZE - RING_WIDTH) / 2;
const CIRCUMFERENCE = 2 * Math.PI * RADIUS;
const CENTER = SIZE / 2;

/** Two half circles, clockwise from the bottom. */
const RING_PATH = `M${CENTER} ${CENTER + RADIUS}a${RADIUS} ${RADIUS} 0 0 1 0 ${-2 * RADIUS}a${RADIUS} ${RADIUS} 0 0 1 0 ${2 * RADIUS}`;

type Props = { pick: ListedPick };

function Photo({ icon }: { icon: string | null }) {
  const [failedIcon, setFailedIcon] = useState<string | null>();
  const isMissing = isPlayerImgPlaceholder(icon) || failedIcon === icon;
  const photo = useCanvasImageCache({ url: isMissing ? undefined : icon, onError: () => setFailedIcon(icon) });
  if (isMissing) return <PlayerImagePlaceholderContainer placeholderSize={{ width: INNER_SIZE, height: INNER_SIZE }} />;
  return photo ? <Picture source={photo} width={INNER_SIZE} height={INNER_SIZE} fit="cover" /> : null;
}

function Shirt({ pick, number }: Props & { number: number }) {
  const fontFamily = useOswald();
  const shirtProps = { teamColor: pick.teamColor, secondaryColor: pick.secondaryTeamColor, width: SIZE, height: SIZE };
  return (
    <>
      {pick.league === "CBB" ? (
        <CollegeBasketballShirt {...shirtProps} blur={10} maskWidth={80} maskHeight={80} maskX={-20} maskY={-20} />
      ) : (
        <CollegeFootballShirt {...shirtProps} blur={5} maskR={45} />
      )}
      <Text color="white" style={[styles.number, { fontFamily }]}>
        {number}
      </Text>
    </>
  );
}

/** A live pick's progress towards the value to beat. */
function ProgressArc({ pick: { projection } }: Props) {
  const valueToBeat = getLineValue(projection);
  const progress = valueToBeat ? (projection.currentValue ?? 0) / valueToBeat : 0;
  const length = Math.min(Math.max(progress, 0), 1) * CIRCUMFERENCE;
  if (!length) return null;
  return (
    <Svg width={SIZE} height={SIZE} viewBox={`0 0 ${SIZE} ${SIZE}`} style={styles.arc}>
      <Path
        d={RING_PATH}
        fill="none"
        stroke={designSystem.colors.white}
        strokeWidth={RING_WIDTH}
        strokeLinecap="round"
        strokeDasharray={[length, CIRCUMFERENCE]}
      />
    </Svg>
  );
}

export const PickCircleWithStatus = memo(function PickCircleWithStatus({ pick }: Props) {
  const status = getPickStatus(pick);
  const jerseyNumber = getPlayerJerseyNumber(pick.league, pick.player.jerseyNumber);
  const isInProgress = status === "in_progress_less" || status === "in_progress_more";
  return (
    <Box width={SIZE} height={45}>
      <Box borderColor={colorMap[status] ?? "gray5"} style={styles.ring} />
      {isInProgress ? <ProgressArc pick={pick} /> : null}
      <View style={styles.player}>
        {/* College players have no photos, and only they have a number here: it stands on a drawn shirt. */}
        {jerseyNumber === null ? <Photo icon={pick.player.icon} /> : <Shirt pick={pick} number={jerseyNumber} />}
      </View>
      <View style={styles.mark}>
        <PickMark status={status} />
      </View>
    </Box>
  );
});

const styles = StyleSheet.create({
  ring: {
    position: "absolute",
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    borderWidth: RING_WIDTH,
    backgroundColor: designSystem.colors.gray6,
  },
  arc: { position: "absolute" },
  player: {
    width: INNER_SIZE,
    height: INNER_SIZE,
    margin: RING_WIDTH,
    borderRadius: INNER_SIZE / 2,
    overflow: "hidden",
    alignItems: "center",
    justifyContent: "center",
  },
  mark: { position: "absolute", bottom: 0, width: SIZE, alignItems: "center" },
  number: {
    position: "absolute",
    fontSize: 13,
    fontWeight: "600",
    letterSpacing: -1.2,
    textShadowColor: designSystem.colors.gray8,
    textShadowRadius: 1,
  },
});
