import { Box, Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { useTranslation } from "../../foundation/texts/texts";
import { productFlag } from "../../session/state/flagsAndTexts";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import type { EventV2, Player, Projection } from "../events/events";
import { EventDetails } from "./EventDetails";
import { PlayerDescription } from "./PlayerDescription";
import { ProjectionDescription, ProjectionIcons } from "./ProjectionDescription";

type Props = {
  player: Player;
  teamName?: string | null;
  projections?: readonly Projection[];
  selectedProjection?: Projection;
  newProjection?: Projection;
  event?: EventV2;
  /** The pick is void, or can't be made any more. */
  isVoided?: boolean;
  /** All lines of the player are. */
  isSuspended?: boolean;
  testID?: string;
};

const PlayerProjectionDetails = (
  props: Pick<Props, "projections" | "selectedProjection" | "newProjection" | "isVoided">,
) => (
  <Row alignItems="center">
    <ProjectionIcons {...props} />
    <Box flex={1}>
      <ProjectionDescription {...props} />
    </Box>
  </Row>
);

type CurrentValueDetailsProps = { selectedProjection?: Projection; isVoided?: boolean; isSuspended?: boolean };

/** What a running game has brought the player so far. */
export function CurrentValueDetails({ selectedProjection, isVoided, isSuspended }: CurrentValueDetailsProps) {
  const { t } = useTranslation("betslip_pickem");
  if (!selectedProjection?.currentValue) return null;
  return (
    <Text
      variant="bodySmall"
      color={isVoided || isSuspended ? "gray4" : "gray2"}
      textDecorationLine={isVoided ? "line-through" : "none"}
    >
      {t("current")}: {selectedProjection.currentValue}
    </Text>
  );
}

/** What a row says of a player: who he is, his line, how he does, and when he plays. */
export function PlayerDetails({
  player,
  teamName,
  projections,
  selectedProjection,
  newProjection,
  event,
  isVoided = false,
  isSuspended = false,
  testID,
}: Props) {
  const hasCurrentValue = useJurisdictionStore(productFlag("enable_inplay_current_value"));
  const lines = { projections, selectedProjection, newProjection, isVoided };
  const state = { isVoided, isSuspended };
  return (
    <Box>
      <PlayerDescription player={player} teamName={teamName} event={event} {...state} />
      {isSuspended ? (
        <Text variant="bodyMedium" color="gray4">
          Suspended
        </Text>
      ) : (isVoided && selectedProjection) || projections?.length ? (
        <PlayerProjectionDetails {...lines} />
      ) : null}
      {hasCurrentValue ? <CurrentValueDetails selectedProjection={selectedProjection} {...state} /> : null}
      <EventDetails event={event} player={player} testID={testID} {...state} />
    </Box>
  );
}
