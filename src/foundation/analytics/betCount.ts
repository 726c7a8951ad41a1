import { fixedSource, type Source } from "../source";

/** The number of bets being built in the sportsbook's bet slip, which fills it in. */
export const betCount: Source<number> = fixedSource(0);
