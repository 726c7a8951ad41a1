import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { PadlockIcon } from "../../design/icons/PadlockIcon";
import { TrashIcon } from "../../design/icons/TrashIcon";
import { AnimatedPressableOpacity } from "../../design/primitives/AnimatedPressableOpacity";
import { Box, type BoxProps, Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { common } from "../../design/tokens/common";
import { designSystem, withOpacity } from "../../design/tokens/designSystem";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { useEqual } from "../../foundation/effects/storeUpdates";
import type { League } from "../../foundation/graphql/enumerations";
import { useTranslation } from "../../foundation/texts/texts";
import { PlayerProfileImage } from "../../sports/players/PlayerProfileImage";
import type { Projection } from "../events/events";
import { createPropsForPickOut, getPlayerArcDetails } from "../events/playerCards";
import { getPlayerJerseyNumber } from "../events/playerTexts";
import { leagueConfigSelector, useLeagueConfigsStore } from "../leagues/leagueConfigs";
import { allPlayerPropsSelector, areAllSuspended, getOpenLines, usePlayerLines } from "../lines/playerProps";
import { type PickButtonsProps, PickButtonsWithFunctionality } from "./PickButtonsWithFunctionality";
import { PlayerDetails } from "./PlayerDetails";
import { mapReasonToI18NKey } from "./reasons";

type Props = PickButtonsProps & {
  player: PickButtonsProps["player"] & { league?: League };
  /** The line to show. In the modes "all" and "display" it is the player's only open one, if there is just one. */
  projection?: Projection;
  /** What that line has become. */
  newProjection?: Projection;
  /** Why the pick can't be made any more. */
  reason?: string;
  /** Picture and text open the player's card. */
  pressable?: boolean;
  paddingVertical?: BoxProps["paddingVertical"];
};

const none: Projection[] = [];

function findLines({ player, mode, projection, newProjection }: Props, open: Projection[]) {
  const isChanged = mode === "change" || mode === "disable-changes";
  const onlyOne = "projections" in player && open.length === 1 ? open[0] : undefined;
  return {
    projections: mode === "display" || mode === "unavailable" ? none : open,
    selectedProjection: mode === "all" || mode === "display" ? onlyOne : projection,
    newProjection: isChanged ? newProjection : undefined,
  };
}

function ReasonBadge({ reason }: { reason?: string }) {
  const { t } = useTranslation("lineup_update_modal");
  return (
    <Text variant="labelMedium" color="red1" style={styles.reason}>
      {t(mapReasonToI18NKey(reason))}
    </Text>
  );
}

const REMOVE = "Remove from lineup";

function RemoveButton({ onRemove }: { onRemove?: () => void }) {
  const press = () => {
    KivoAnalytics.trackEvent(AnalyticsEvent.CLICK, { button: REMOVE });
    onRemove?.();
  };
  return (
    <Touchable role="button" aria-label={REMOVE} testID="removeFromLineupIcon" hitSlop={12} onPress={press}>
      <TrashIcon />
    </Touchable>
  );
}

/** One player in a list: who he is, his line as it stands now, and what can be done with it. */
export const PlayerRow = memo(function PlayerRow(props: Props) {
  const { player, event, mode, reason, pressable, presentation, analyticsTag, testID, paddingVertical = "s16" } = props;
  const { id, team } = player;
  const own = event && { eventId: event.id, projections: player.projections };
  const lines = usePlayerLines(allPlayerPropsSelector(id, own));
  const open = getOpenLines(lines);
  const league = event?.league ?? team?.league ?? player.league;
  const { leagueColor, leagueIcon } = useLeagueConfigsStore(useEqual(leagueConfigSelector(league)));

  const isSuspended = mode !== "display" && areAllSuspended(lines);
  const isDisabled = !pressable || isSuspended;
  const shown = findLines(props, open);
  const { teamLogo, arcText } = getPlayerArcDetails(player, league, team);

  const openCard = () => {
    const card = createPropsForPickOut({ event, playerProjections: open, player, analyticsTag });
    if (!card || !props.openPlayerPickModal) return;
    props.openPlayerPickModal(card);
    if (analyticsTag) KivoAnalytics.trackEvent(AnalyticsEvent.EXPAND_PLAYER_PROPS, { location: analyticsTag });
  };
  return (
    <Row alignItems="center" columnGap="s12" paddingVertical={paddingVertical} testID={`playerRow-${testID}`}>
      <AnimatedPressableOpacity
        disabled={isDisabled}
        onPress={openCard}
        pressableProps={{ role: pressable ? "button" : undefined }}
        flexDirection="row"
        alignItems="center"
        columnGap="s12"
      >
        <View
          style={isSuspended && styles.dimmed}
          needsOffscreenAlphaCompositing={isSuspended}
          renderToHardwareTextureAndroid={isSuspended}
        >
          <PlayerProfileImage
            playerImageUrl={player.icon}
            teamImageUrl={teamLogo ?? leagueIcon}
            teamColor={team?.color ?? leagueColor}
            teamSecondaryColor={team?.secondaryColor}
            arcText={arcText}
            playerNumber={getPlayerJerseyNumber(league, player.jerseyNumber)}
            league={league}
            bgColor={presentation === "sheet" ? "gray5" : "gray6"}
          />
        </View>
        <Box flex={1}>
          {/* In a reused row a number doesn't roll from one player to the next. */}
          <PlayerDetails
            key={`${event?.id}-${id}`}
            {...shown}
            player={player}
            teamName={team?.name}
            event={event}
            isVoided={mode === "unavailable"}
            isSuspended={isSuspended}
            testID={`playerEventDetails-${testID}`}
          />
        </Box>
      </AnimatedPressableOpacity>
      {mode === "display" ? null : isSuspended ? (
        <PadlockIcon role="img" aria-label="Suspended" />
      ) : (
        <Row alignItems="center" columnGap="s12">
          {mode === "unavailable" ? (
            <ReasonBadge reason={reason} />
          ) : mode === "disable-changes" ? null : (
            <PickButtonsWithFunctionality
              {...props}
              selectedProjection={shown.selectedProjection}
              leagueIcon={leagueIcon}
              leagueColor={leagueColor}
            />
          )}
          {props.showTrash ? <RemoveButton onRemove={props.onRemoveFromLineup} /> : null}
        </Row>
      )}
    </Row>
  );
});

const { red1 } = designSystem.colors;

const styles = StyleSheet.create({
  dimmed: { opacity: 0.5 },
  reason: {
    ...common.noOverflow,
    maxWidth: 120,
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderRadius: 8,
    backgroundColor: withOpacity(red1, 0.1),
  },
});
