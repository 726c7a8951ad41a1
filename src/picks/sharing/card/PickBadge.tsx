/*
 * Shows a mark for a pick with a result, and otherwise the team's icon, and tells its owner when
 * the picture is done. The team comes from the event, with the league's config filling in for a
 * missing icon or color. `onLoadImage` is called by the icon once it loads, or by an effect if
 * there is no picture to wait for.
 */
import { useEffect, useEffectEvent } from "react";
import { TeamIcon } from "../../../design/primitives/TeamIcon";
import { useEqual } from "../../../foundation/effects/storeUpdates";
import { isCollegeSport } from "../../../sports/fantasy/leagues";
import type { DetailedPick } from "../../entries/knownEntries";
import { PickMark } from "../../entries/PickMark";
import { getPickStatus } from "../../entries/pickStatus";
import { type EventV2, eventUtils } from "../../events/events";
import { getPlayerArcDetails } from "../../events/playerCards";
import { leagueConfigSelector, useLeagueConfigsStore } from "../../leagues/leagueConfigs";

type Props = { pick: DetailedPick; event: EventV2 | undefined; onLoadImage: () => void };

/** How a decided pick has ended, and else the player's team. */
export function PickBadge({ pick, event, onLoadImage }: Props) {
  const { player, league, teamId, result } = pick;
  const { leagueColor, leagueIcon } = useLeagueConfigsStore(useEqual(leagueConfigSelector(league)));
  const team = eventUtils.getTeamById(event, teamId);
  const { arcText } = getPlayerArcDetails(player, league, team);
  // The first one that is set wins: the team's icon, its large icon, then the league's.
  const picture = team?.icon || team?.largeIcon || leagueIcon;
  const hasNoPicture = !!result || !!arcText || !picture;
  // Keeps the effect from running again when the owner passes a new callback, which would report
  // twice.
  const report = useEffectEvent(onLoadImage);
  useEffect(() => {
    if (hasNoPicture) report();
  }, [hasNoPicture]);
  if (result) return <PickMark status={getPickStatus(pick)} size={24} />;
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
