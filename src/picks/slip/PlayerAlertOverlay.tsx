import { StyleSheet } from "react-native";
import { InfoFilledLightIcon } from "../../design/icons/infoIcons";
import { Box, Row } from "../../design/primitives/Box";
import { PlayerProfileImage } from "../../sports/players/PlayerProfileImage";
import type { PlayerPicture } from "../../sports/players/playerPicture";
import { EdgeComboIcon } from "./slipIcons";

type Props = {
  player: PlayerPicture;
  secondPlayer?: PlayerPicture;
  isEdgeCombo?: boolean;
};

/** The picture at the top of a sheet about one player, or about two that clash or form an edge combo. */
export const PlayerAlertOverlay = ({ player, secondPlayer, isEdgeCombo = false }: Props) => (
  <Row justifyContent="center" alignItems="center">
    <PlayerProfileImage {...player} style={styles.first} bgColor="gray5" />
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
    {secondPlayer ? <PlayerProfileImage {...secondPlayer} style={styles.second} bgColor="gray5" /> : null}
  </Row>
);

/** The pictures reach under the icon between them. */
const styles = StyleSheet.create({
  first: { transform: [{ translateX: 13 }] },
  second: { transform: [{ translateX: -13 }] },
});
