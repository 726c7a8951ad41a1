import { Box, Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { useTranslation } from "../../foundation/texts/texts";
import { productFlag } from "../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { formatPlayerName } from "../../sports/players/formatPlayerName";
import type { EventV2, Player, Projection } from "../events/events";
import { getPlayerPositionOrRank } from "../events/playerDetails";
import { EventDetails } from "./EventDetails";

type Props = {
  player: Player;
  selectedProjection?: Projection;
  event?: EventV2;
  isVoided?: boolean;
  isSuspended?: boolean;
  testID?: string;
};

/** The texts of a player's tile. Unlike a row, it also shows a current value of 0. */
export function PlayerDetailsTile({ player, selectedProjection, event, isVoided, isSuspended, testID }: Props) {
  const { t } = useTranslation("betslip_pickem");
  const isCurrentValueEnabled = useJurisdictionStore(productFlag("enable_inplay_current_value"));
  const positionOrRank = getPlayerPositionOrRank(player, event);
  return (
    <Box alignItems="center" alignSelf="stretch">
      <Row maxWidth="100%" alignItems="baseline" justifyContent="center" columnGap="s4">
        <Text variant="titleMedium" color="white" numberOfLines={1} flexShrink={1}>
          {formatPlayerName(player)}
        </Text>
        {positionOrRank ? (
          <Text variant="bodyMedium" color="gray2">
            {positionOrRank}
          </Text>
        ) : null}
      </Row>
      <Box alignSelf="stretch" alignItems="center">
        <EventDetails
          event={event}
          player={player}
          isVoided={isVoided}
          isSuspended={isSuspended}
          viewMode="tile"
          testID={testID}
        />
      </Box>
      {isCurrentValueEnabled && selectedProjection?.isLive ? (
        <Text variant="labelMedium" fontWeight="400" color="gray2" textAlign="center">
          {t("current")}:{" "}
          <Text variant="labelMedium" fontWeight="600" color="white">
            {selectedProjection.currentValue ?? 0}
          </Text>
        </Text>
      ) : null}
    </Box>
  );
}
