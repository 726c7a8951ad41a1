import { URLS } from "../config/urls";
import { needValidSession } from "../validSession";
import { accessToken, createJurisdictionHeaders } from "./headers";
import { restService } from "./restService";

// Many of its calls want the type of the body even where they have none.
const service = (headers: () => Record<string, string>) =>
  restService(
    () => URLS.MORVAN_API_URL,
    () => ({ "Content-Type": "application/json", ...headers() }),
    needValidSession,
  );

/**
 * The service of accounts, wallets and bets, asked for the product being played:
 *
 *     const { data } = await morvane.get(path`/auth/bet/${betId}`, OneBetSchema);
 */
export const morvane = service(createJurisdictionHeaders);

/** The same service, asked for one of the user's wallets: `morvaneWallet(wallet).get(…)`. */
export const morvaneWallet = ({ jurisdiction }: { jurisdiction: string }) =>
  service(() => ({ JURISDICTION: jurisdiction, Authorization: `Bearer ${accessToken()}` }));

/** The same service, told who asks but no jurisdiction. */
export const morvaneUser = service(() => ({ Authorization: `Bearer ${accessToken()}` }));

/** The same service, told nothing about who asks. */
export const morvaneAnyone = restService(() => URLS.MORVAN_API_URL);
