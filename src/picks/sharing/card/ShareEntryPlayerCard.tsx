/*
 * Draws one pick as a row: the player's photo with a badge on its edge, the player and event, and
 * the projection's line. The photo and the badge load separately, and the card combines their
 * reports into a single `onLoadImage` call. The share screen compares the number of these calls
 * with the number of picks, so one card must not report twice. A badge without a picture reports
 * through an effect, or the card would never be complete.
 */
import { memo, useEffect, useEffectEvent, useRef } from "react";
import { StyleSheet } from "react-native";
import { Box, Row } from "../../../design/primitives/Box";
import { TeamIcon } from "../../../design/primitives/TeamIcon";
import { Text } from "../../../design/primitives/Text";
import { designSystem } from "../../../design/tokens/designSystem";
import { formatNumber } from "../../../foundation/formatting/formatting";
import { isCollegeSport } from "../../../sports/fantasy/leagues";
import { getColorByProjType } from "../../../sports/fantasy/projectionTypes";
import type { DetailedPick } from "../../entries/knownEntries";
import { PickMark } from "../../entries/PickMarks";
import { PickProjectionsIcons } from "../../entries/PickProjectionsIcons";
import { getDecidedStatus, getIsStandardVoid } from "../../entries/pickStatus";
import { type EventV2, eventUtils } from "../../events/events";
import { getPlayerArcDetails, getPlayerJerseyNumber } from "../../events/playerDetails";
import { useLeagueConfig } from "../../leagues/useLeagueConfig";
import { EventDetails } from "../../players/EventDetails";
import { PlayerDescription } from "../../players/PlayerDetails";
import { getLineValue } from "../../slip/projectionChanges";
import { ShareEntryPlayerProfileImage } from "./ShareEntryPlayerProfileImage";

type PickBadgeProps = { pick: DetailedPick; event: EventV2 | undefined; onLoadImage: () => void };

/** A decided pick's result, or else the player's team. */
function PickBadge({ pick, event, onLoadImage }: PickBadgeProps) {
  const { player, league, teamId } = pick;
  // Takes the place of the team's picture whenever it is set, so such a badge has nothing to load.
  const status = getDecidedStatus(pick);
  const { leagueColor, leagueIcon } = useLeagueConfig(league);
  // Can be undefined, for instance without an event. The icon and color then come from the league.
  const team = eventUtils.getTeamById(event, teamId);
  // Some leagues show a short text in place of the team's picture, like a golfer's country.
  const { arcText } = getPlayerArcDetails(player, league, team);
  const picture = team?.icon || team?.largeIcon || leagueIcon;
  // These cases report from the effect below. A short text counts as one of them even if a picture
  // exists.
  const hasNoPicture = !!status || !!arcText || !picture;
  // The card passes a new function at each render. As a dependency it would run the effect again
  // every time.
  const countAsLoaded = useEffectEvent(onLoadImage);
  useEffect(() => {
    if (hasNoPicture) countAsLoaded();
  }, [hasNoPicture]);
  if (status) return <PickMark status={status} size={24} />;
  return (
    <TeamIcon
      teamIcon={picture}
      teamColor={team?.color || leagueColor}
      text={arcText ?? undefined}
      shouldDisplayTeamName={isCollegeSport(league)}
      onLoadImage={onLoadImage}
    />
  );
}

type Props = {
  pick: DetailedPick;
  event: EventV2 | undefined;
  onLoadImage: () => void;
};

/**
 * Memoised because the screen renders again with each loaded picture. It helps as long as `pick`,
 * `event` and `onLoadImage` keep their identity.
 */
export const ShareEntryPlayerCard = memo(function ShareEntryPlayerCard({ pick, event, onLoadImage }: Props) {
  const { player, projection, outcome, result, voidType, currentValue, league } = pick;
  // Grays out the line and its label, and is passed on so that the player, event and projection
  // icons can follow.
  const isVoided = getIsStandardVoid(result, voidType);
  // The pictures still awaited. A ref, because a change needs no new render, and the set of the
  // first render is kept for the card's lifetime.
  const loadingPictures = useRef(new Set(["photo", "badge"]));
  const onLoad = (picture: "photo" | "badge") => {
    // `delete` returns false for a picture that has been reported before. After "photo" the set
    // still holds "badge", so nothing is sent. "badge" then empties it and the card reports. A
    // second "photo" finds nothing to delete and is ignored.
    const wasLoading = loadingPictures.current.delete(picture);
    if (wasLoading && !loadingPictures.current.size) onLoadImage();
  };
  // A missing percentage counts as 0, which is not raised. A value of 5 is, and one of -5 isn't.
  const isLineRaised = (projection.nonRegularPercentage ?? 0) > 0;
  const lineColor = getColorByProjType(projection.type, isLineRaised);
  return (
    <Row alignItems="center" gap="s12" paddingVertical="s8">
      <Box marginLeft="s12">
        <ShareEntryPlayerProfileImage
          playerImageUrl={player.icon}
          playerNumber={getPlayerJerseyNumber(league, player.jerseyNumber)}
          onLoadImage={() => onLoad("photo")}
        />
        <Box style={styles.badge}>
          <PickBadge pick={pick} event={event} onLoadImage={() => onLoad("badge")} />
        </Box>
      </Box>
      <Box flex={1}>
        <PlayerDescription
          player={player}
          teamName={eventUtils.getTeamById(event, pick.teamId)?.name}
          event={event}
          isVoided={isVoided}
        />
        <EventDetails event={event} player={player} projectionStatus={{ currentValue, result }} isVoided={isVoided} />
      </Box>
      <Box alignItems="flex-end">
        <Row alignItems="center" gap="s6">
          <PickProjectionsIcons projection={projection} outcome={outcome} isVoided={isVoided} />
          <Text variant="titleLarge" color={isVoided ? "gray4" : lineColor}>
            {formatNumber(getLineValue(projection))}
          </Text>
        </Row>
        <Text variant="bodySmall" color={isVoided ? "gray4" : "gray2"}>
          {projection.label}
        </Text>
      </Box>
    </Row>
  );
});

/**
 * The badge is placed over the photo's left edge. A 24-point mark with 2 points of padding on both
 * sides is 28 wide, so the radius of 14 makes it a circle, and the offset of -14 puts half of it
 * outside.
 */
const styles = StyleSheet.create({
  badge: {
    position: "absolute",
    left: -14,
    top: 12,
    padding: 2,
    borderRadius: 14,
    backgroundColor: designSystem.colors.gray8,
  },
});
