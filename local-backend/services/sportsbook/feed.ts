import { runNowAndOnReset } from "../../core/reset.ts";
import { defineSwitch } from "../../core/switches.ts";
import {
  findMatch,
  type Match,
  type MatchDetails,
  nextSequenceNumber,
  onMatchUpdate,
} from "../../world/sports/matches.ts";
import { type Market, type Option, onMarketUpdate } from "../../world/sportsbook/markets.ts";
import { onNewMarket } from "../../world/sportsbook/microMarkets.ts";
import { publish } from "../realtime.ts";

/** How match updates arrive. "out of order": in pairs, the newer update before the older one. */
const feedSwitch = defineSwitch("sportsbook.feed", ["in order", "doubled", "out of order"]);

function publishDetails(match: Match, details: MatchDetails) {
  publish(`event:${match.id}`, "match_update", details);
  publish(`league:${match.league.id}`, "match_update", details);
}

/** Updates that are held back until the next one of their match is published, so that they arrive in the wrong order. */
const delayedDetails = new Map<Match, MatchDetails>();
runNowAndOnReset(() => delayedDetails.clear());

onMatchUpdate((match) => {
  const { details } = match;
  const previousDetails = delayedDetails.get(match);
  delayedDetails.delete(match);
  if (feedSwitch.value === "out of order" && !previousDetails) {
    delayedDetails.set(match, details);
    return;
  }
  publishDetails(match, details);
  if (previousDetails) publishDetails(match, previousDetails);
  if (feedSwitch.value === "doubled") publishDetails(match, details);
});

/** The shortest time between two announcements of a game, in ms. After each one, clients request new prices. */
const MIN_ANNOUNCEMENT_INTERVAL = 500;
const announcementTimers = new Map<Match, NodeJS.Timeout>();
runNowAndOnReset(() => {
  for (const timer of announcementTimers.values()) clearTimeout(timer);
  announcementTimers.clear();
});

/** Announces that a game's same-game prices have changed, as they do with each of its prices. */
function announceSameGamePrices(match: Match) {
  if (announcementTimers.has(match)) return;
  const announce = () => {
    announcementTimers.delete(match);
    const { id, details } = match;
    const sequence_number = nextSequenceNumber(match);
    publish(`event:${id}`, "match_update", { id, status: details.status, sequence_number, change_type: "SgpUpdate" });
  };
  announcementTimers.set(match, setTimeout(announce, MIN_ANNOUNCEMENT_INTERVAL).unref());
}

const describeOptions = (market: Market, options: Option[]) =>
  options.map(({ id, odds, status, published }) => ({
    id,
    odds,
    status,
    marketId: market.id,
    isMainLine: market.is_main_line,
    published,
  }));

onMarketUpdate((market, changed) => {
  const updates = describeOptions(market, changed);
  const group = `marketGroup:${market.market_category.id}`;
  const match = findMatch(market.event_id);
  // New subscribers of this channel get its last message, to know the whole market. So each message has all options.
  publish(`market:${market.id}`, "odds_update", describeOptions(market, market.options));
  publish(`event:${market.event_id}:${group}`, "odds_update", updates);
  publish(`league:${match?.league.id}:${group}`, "odds_update", updates);
  if (match) announceSameGamePrices(match);
});

onNewMarket((market) => {
  const group = `marketGroup:${market.market_category.id}`;
  publish(`event:${market.event_id}:${group}`, "new_market", market);
  publish(`league:${findMatch(market.event_id)?.league.id}:${group}`, "new_market", market);
});
