import { URLS } from "../config/urls";
import { forThisUser } from "../stores/userData";
import { currentUser } from "../user";
import { accessToken, createJurisdictionHeaders } from "./headers";
import { restService } from "./restService";

/** An expired token would read as a refusal, however often the user tries. The next user's would change what isn't theirs. */
async function renewSession() {
  if (!currentUser.getState().guest && currentUser.sessionHasExpired()) await forThisUser(currentUser.getSession());
}

// Many of its calls want the type of the body even where they have none.
const service = (headers: () => Record<string, string>) =>
  restService(
    () => URLS.MORVAN_API_URL,
    () => ({ "Content-Type": "application/json", ...headers() }),
    renewSession,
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
