import { addControlRoute } from "../../core/controlRoutes.ts";
import { readJson, refuse, type Service } from "../../core/service.ts";
import { matches, playMatch, playMatchUntil, scoreInMatch } from "../../world/sports/matches.ts";
import { findMarket, type Steering, steerMarket } from "../../world/sportsbook/markets.ts";
import { matchOf } from "./catalogue.ts";

/** Lets tests and developers change matches and markets. */
const control: Service = {
  routes: {
    ...addControlRoute("GET matches", "Every match with its id and the moment it stands at.", () => ({
      json: matches.map(({ id, league, away, home, startsAt, details }) => ({
        id,
        game: `${league.name}: ${away.shortCode} ${details.away_score} @ ${home.shortCode} ${details.home_score}`,
        startsAt: new Date(startsAt).toISOString(),
        status: details.status,
        period: details.period_name,
      })),
    })),
    ...addControlRoute(
      "POST matches/:id",
      'Plays a match on for some `seconds` or `until` a period by its name ("end" for the end), or lets a side `score`: { "score": { "side": "home", "points": 3 } }.',
      (call) => {
        type Wish = { seconds?: number; until?: string; score?: { side: "home" | "away"; points: number } };
        const { seconds, until, score } = readJson<Wish>(call);
        const match = matchOf(call);
        if (seconds) playMatch(match, seconds);
        if (until) playMatchUntil(match, until);
        if (score) scoreInMatch(match, score.side, score.points);
        return { json: match.details };
      },
    ),
    ...addControlRoute(
      "POST markets/:id",
      'Suspends, unpublishes or reprices a market: { "status": "SUSPENDED", "odds": { "700000011": 2.5 } }.',
      (call) => {
        const market = findMarket(call.params.id) ?? refuse(404, "market_not_found", "There is no such market.");
        steerMarket(market, readJson<Steering>(call));
        return { json: market };
      },
    ),
  },
};

export default control;
