import { StyleSheet } from "react-native";
import { InfoFilledLightIcon } from "../../design/icons/InfoFilledLightIcon";
import { Box, Row } from "../../design/primitives/Box";
import { PlayerProfileImage } from "../../sports/players/PlayerProfileImage";
import { EdgeComboIcon } from "./EdgeComboIcon";

type Props = {
  playerImage?: string | null;
  teamImageUrl?: string | null;
  teamColor?: string | null;
  teamSecondaryColor?: string | null;
  arcText?: string | null;
  playerNumber?: number | null;
  playerId: string;
  secondPlayerImage?: string | null;
  secondTeamImageUrl?: string | null;
  secondTeamColor?: string | null;
  secondaryArcText?: string | null;
  secondPlayerNumber?: number | null;
  /** Without it the first player stands alone. */
  secondPlayerId?: string;
  isEdgeCombo?: boolean;
};

/** Heads a sheet about a player, or about two who clash or go together. */
export const PlayerAlertOverlay = ({ playerId, secondPlayerId, isEdgeCombo = false, ...props }: Props) => (
  <Row justifyContent="center" alignItems="center">
    <PlayerProfileImage
      key={playerId}
      style={styles.first}
      bgColor="gray5"
      playerImageUrl={props.playerImage}
      teamImageUrl={props.teamImageUrl}
      teamColor={props.teamColor}
      teamSecondaryColor={props.teamSecondaryColor}
      arcText={props.arcText}
      playerNumber={props.playerNumber}
    />
    <Box
      width={32}
      height={32}
      borderRadius="r16"
      alignItems="center"
      justifyContent="center"
      zIndex={1}
      backgroundColor={isEdgeCombo ? "gray1" : "gray6"}
    >
      {isEdgeCombo ? <EdgeComboIcon /> : <InfoFilledLightIcon width={32} height={32} />}
    </Box>
    {secondPlayerId === undefined ? null : (
      <PlayerProfileImage
        key={`second ${secondPlayerId}`}
        style={styles.second}
        bgColor="gray5"
        playerImageUrl={props.secondPlayerImage}
        teamImageUrl={props.secondTeamImageUrl}
        teamColor={props.secondTeamColor}
        arcText={props.secondaryArcText}
        playerNumber={props.secondPlayerNumber}
      />
    )}
  </Row>
);

const styles = StyleSheet.create({
  first: { transform: [{ translateX: 13 }] },
  second: { transform: [{ translateX: -13 }] },
});
