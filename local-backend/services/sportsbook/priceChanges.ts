import { addControlRoute } from "../../core/controlRoutes.ts";
import { onReset } from "../../core/onReset.ts";
import { readJson, refuse, type Service } from "../../core/service.ts";
import { matches } from "../../world/sports/matches.ts";
import { jitterPrices, marketsOf } from "../../world/sportsbook/markets.ts";

const STEP = 20;

let timer: ReturnType<typeof setInterval> | undefined;
onReset(() => clearInterval(timer));

type Rush = { perSecond: number; eventId?: string; category?: string };

/** Changes this many prices per second, of one event or all, until the next request. Returns the number of markets. */
function rush({ perSecond, eventId, category = "game_lines" }: Rush) {
  clearInterval(timer);
  if (!perSecond) return 0;
  const rushed = matches.filter(({ id, details }) => (eventId ? id === eventId : details.status !== "FINISHED"));
  const markets = rushed
    .flatMap(marketsOf)
    .filter((market) => market.published && market.market_category.type === category);
  if (!markets.length) refuse(404, "market_not_found", "There is nothing to bet on.");

  const start = performance.now();
  let changed = 0;
  let turn = 0;
  // The timer may be late, so the number of changes follows from the elapsed time.
  timer = setInterval(() => {
    for (const due = ((performance.now() - start) / 1000) * perSecond; changed < due; turn += 1) {
      const market = markets[turn % markets.length];
      if (!market) return;
      jitterPrices(market);
      changed += market.options.length;
    }
  }, STEP);
  timer.unref();
  return markets.length;
}

const rushService: Service = {
  routes: addControlRoute(
    "POST prices",
    'Changes prices all the time: { "perSecond": 1000, "eventId": "…" }. Without an event those of all, with 0 none. Game lines, unless a "category" is named.',
    (request) => ({ json: { markets: rush(readJson<Rush>(request)) } }),
  ),
};

export default rushService;
