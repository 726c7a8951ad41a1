import type { SbkMarket, SbkMarketGroup, SbkOption } from "./records";

export const anOption = (id: string, changes: Partial<SbkOption> = {}): SbkOption => ({
  id,
  market_id: `1${id}`,
  description: id,
  odds: 2,
  status: "OPENED",
  option_type: { code: "HOME" },
  ...changes,
});

export const aMarket = (id: string, changes: Partial<SbkMarket> = {}): SbkMarket => ({
  id,
  event_id: "100",
  description: "Winner",
  market_type: { code: "RESULT" },
  layout: "split_standard",
  options: [anOption(`2${id}`)],
  status: "OPENED",
  published: true,
  is_main_line: true,
  is_micro_market: false,
  ...changes,
});

export const aMarketGroup = (...markets: SbkMarket[]): SbkMarketGroup => ({
  market_type: { code: "RESULT" },
  layout: "split_standard",
  markets,
});
