import { BadgeStatus } from "../../design/primitives/StatusBadge";
import { formatMoment } from "../../foundation/formatting/moments";
import { useTranslation } from "../../foundation/texts/texts";
import { renderDate } from "../../sports/fantasy/renderDate";
import { useEventStatus, useIsAllEventsFinished, useIsAnyEventLive, useTeamScore } from "../../sports/live/selectors";
import { formatEventScores, formatEventTeams } from "../../sports/scoreboard/getEventTitle";
import type { PlacedBet, PlacedBetEvent } from "../betslip/placedBets";

/** "BUL @ KIN • DEN @ LAL". */
export const useSubTitle = (events: readonly Parameters<typeof formatEventTeams>[0][]) =>
  events.map(formatEventTeams).join(" • ");

/** "Placed: 3/26/24 at 7:00 PM". */
export function useFooter({ created_at }: Pick<PlacedBet, "created_at">) {
  const { t } = useTranslation("bets");
  return `${t("placed")}: ${formatMoment(new Date(created_at))}`;
}

type MarketEvent = Pick<PlacedBetEvent, "id" | "home_team" | "away_team" | "event_details">;

/** "BUL 12 @ KIN 9" once the live feed or a read has told that the game is on or over, before that "BUL @ KIN". */
export function useMarketStatus(event: MarketEvent) {
  const status = useEventStatus(event.id);
  const home_score = useTeamScore(event, "home");
  const away_score = useTeamScore(event, "away");
  const hasScores = status === "LIVE" || status === "FINISHED";
  return hasScores
    ? formatEventScores({ ...event, event_details: { id: event.id, home_score, away_score } })
    : formatEventTeams(event);
}

type Events = { events: readonly Pick<PlacedBetEvent, "id" | "start_time">[] };
const idsOf = ({ events }: Events) => events.map(({ id }) => id);

/** When the bet's first game starts, or that all are over. */
export function useGameStatus(bet: Events) {
  const { t } = useTranslation("common");
  const isFinished = useIsAllEventsFinished(idsOf(bet));
  const [first] = bet.events;
  if (!first) return "";
  return isFinished ? t("final") : renderDate(new Date(first.start_time));
}

/** Of a bet that isn't settled. */
export const useOpenBadge = (bet: Events) => (useIsAnyEventLive(idsOf(bet)) ? BadgeStatus.Live : BadgeStatus.Open);
