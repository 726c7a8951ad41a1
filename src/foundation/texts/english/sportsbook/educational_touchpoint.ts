/** Explanations of markets, by sport and by the market's code as in `sbk_markets`. There are none yet. */
export const educational_touchpoint: { sbk_markets: { [sport: string]: { [code: string]: string } } } = {
  sbk_markets: {},
};
