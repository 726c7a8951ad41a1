import { controlRoute } from "../../core/controlRoutes.ts";
import { runNowAndOnReset } from "../../core/reset.ts";
import { readJson, refuse, type Service } from "../../core/service.ts";
import { matches } from "../../world/sports/matches.ts";
import { jitterPrices, marketsOf } from "../../world/sportsbook/markets.ts";

/** The time between two runs of the timer, in ms. */
const INTERVAL = 20;

let timer: ReturnType<typeof setInterval> | undefined;
runNowAndOnReset(() => clearInterval(timer));

type PriceChanges = { perSecond: number; eventId?: string; category?: string };

/** Keeps changing the prices of one event or all, until it is called again. Returns the number of markets. */
function changePrices({ perSecond, eventId, category = "game_lines" }: PriceChanges) {
  clearInterval(timer);
  if (!perSecond) return 0;
  const markets = matches
    .filter(({ id, details }) => (eventId ? id === eventId : details.status !== "FINISHED"))
    .flatMap(marketsOf)
    .filter((market) => market.published && market.market_category.type === category);
  if (!markets.length) refuse(404, "market_not_found", "There is nothing to bet on.");

  const start = performance.now();
  let changedPrices = 0;
  let changedMarkets = 0;
  timer = setInterval(() => {
    // The timer may be late, so the number of changes follows from the elapsed time.
    const duePrices = ((performance.now() - start) / 1000) * perSecond;
    while (changedPrices < duePrices) {
      const market = markets[changedMarkets % markets.length];
      if (!market) return;
      jitterPrices(market);
      changedPrices += market.options.length;
      changedMarkets += 1;
    }
  }, INTERVAL);
  timer.unref();
  return markets.length;
}

const priceChanges: Service = {
  routes: controlRoute(
    "POST prices",
    'Keeps changing prices: { "perSecond": 1000, "eventId": "…" }. Without an event, it changes those of all. 0 stops it. The "category" of markets is "game_lines" by default.',
    (request) => ({ json: { markets: changePrices(readJson<PriceChanges>(request)) } }),
  ),
};

export default priceChanges;
