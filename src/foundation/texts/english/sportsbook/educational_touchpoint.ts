/** Explanations of markets, by sport and market code. Spreads have theirs in `MarketEducationalTouchpoint`. */
export const educational_touchpoint: { sbk_markets: { [sport: string]: { [code: string]: string } } } = {
  sbk_markets: {},
};
