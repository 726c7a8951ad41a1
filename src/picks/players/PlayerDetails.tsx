import { Box, Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { useTranslation } from "../../foundation/texts/texts";
import { productFlag } from "../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { formatPlayerName } from "../../sports/players/formatPlayerName";
import type { EventV2, Player, Projection } from "../events/events";
import { formatPlayerPositionAndTeam } from "../events/playerDetails";
import { EventDetails } from "./EventDetails";
import { ProjectionDescription, ProjectionIcons } from "./ProjectionDescription";

type DescriptionProps = {
  player: Player;
  teamName?: string | null;
  event: EventV2 | null | undefined;
  isVoided?: boolean;
  isSuspended?: boolean;
  showFullName?: boolean;
};

export function PlayerDescription({ player, teamName, event, isVoided, isSuspended, showFullName }: DescriptionProps) {
  const isGrey = isVoided || isSuspended;
  // If space is short, only the position and team shrink.
  return (
    <Row alignItems="baseline" columnGap="s4">
      <Text
        variant="titleMedium"
        lineHeight={20}
        color={isGrey ? "gray4" : "gray1"}
        numberOfLines={1}
        flexShrink={0}
        maxWidth="100%"
      >
        {formatPlayerName(player, showFullName)}
      </Text>
      <Text variant="bodySmall" color={isGrey ? "gray4" : "gray2"} numberOfLines={1} flexShrink={1}>
        {formatPlayerPositionAndTeam(player, teamName, event).trimStart()}
      </Text>
    </Row>
  );
}

type Props = {
  player: Player;
  teamName?: string | null;
  /** The open ones. Left out for a void pick, which shows only its own projection. */
  projections?: readonly Projection[];
  selectedProjection?: Projection;
  /** The current state of the selected projection, if it has changed. */
  newProjection?: Projection;
  event?: EventV2;
  /** The pick is void or no longer available. */
  isVoided?: boolean;
  /** All projections of the player are suspended. */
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

/** The statistic's current value in a live game. */
export function CurrentValueDetails({ selectedProjection, isVoided, isSuspended }: CurrentValueDetailsProps) {
  const { t } = useTranslation("betslip_pickem");
  if (!selectedProjection?.currentValue) return null;
  return (
    <Text
      variant="bodySmall"
      color={isVoided || isSuspended ? "gray4" : "gray2"}
      textDecorationLine={isVoided ? "line-through" : "none"}
    >
      {`${t("current")}: ${selectedProjection.currentValue}`}
    </Text>
  );
}

/** The texts of a player's row: name, projection, current value and event. */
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
  const isCurrentValueEnabled = useJurisdictionStore(productFlag("enable_inplay_current_value"));
  const hasProjections = !!projections?.length || (isVoided && !!selectedProjection);
  const flags = { isVoided, isSuspended };
  return (
    <Box>
      <PlayerDescription player={player} teamName={teamName} event={event} {...flags} />
      {isSuspended ? (
        <Text variant="bodyMedium" color="gray4">
          Suspended
        </Text>
      ) : hasProjections ? (
        <PlayerProjectionDetails
          projections={projections}
          selectedProjection={selectedProjection}
          newProjection={newProjection}
          isVoided={isVoided}
        />
      ) : null}
      {isCurrentValueEnabled ? <CurrentValueDetails selectedProjection={selectedProjection} {...flags} /> : null}
      <EventDetails event={event} player={player} testID={testID} {...flags} />
    </Box>
  );
}
