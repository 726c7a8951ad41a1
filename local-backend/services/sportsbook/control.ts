import { controlRoute } from "../../core/controlRoutes.ts";
import { readJson, refuse, type Service } from "../../core/service.ts";
import { addPointsInMatch, matches, playMatch, playMatchUntil } from "../../world/sports/matches.ts";
import { findMarket, type MarketOverride, overrideMarket } from "../../world/sportsbook/markets.ts";
import { requireMatch } from "./catalogue.ts";

/** Lets tests and developers change matches and markets. */
const control: Service = {
  routes: {
    ...controlRoute("GET matches", "All matches with their ids and current periods.", () => ({
      json: matches.map(({ id, league, away, home, startsAt, details }) => ({
        id,
        game: `${league.name}: ${away.shortCode} ${details.away_score} @ ${home.shortCode} ${details.home_score}`,
        startsAt: new Date(startsAt).toISOString(),
        status: details.status,
        period: details.period_name,
      })),
    })),
    ...controlRoute(
      "POST matches/:id",
      'Plays a match for some `seconds`, or `until` the named period ("end" for the end), or lets a side `score`: { "score": { "side": "home", "points": 3 } }.',
      (request) => {
        type Body = { seconds?: number; until?: string; score?: { side: "home" | "away"; points: number } };
        const { seconds, until, score } = readJson<Body>(request);
        const match = requireMatch(request);
        if (seconds) playMatch(match, seconds);
        if (until) playMatchUntil(match, until);
        if (score) addPointsInMatch(match, score.side, score.points);
        return { json: match.details };
      },
    ),
    ...controlRoute(
      "POST markets/:id",
      'Suspends, unpublishes or reprices a market: { "status": "SUSPENDED", "odds": { "700000011": 2.5 } }.',
      (request) => {
        const market = findMarket(request.params.id) ?? refuse(404, "market_not_found", "There is no such market.");
        overrideMarket(market, readJson<MarketOverride>(request));
        return { json: market };
      },
    ),
  },
};

export default control;
