import type { SbkMarketType } from "./records";

/** The same for all lines of a market, so also when another one becomes the main one. */
export const marketTypeId = ({ code, params }: SbkMarketType) => JSON.stringify([code, { ...params, line: undefined }]);
