import { URLS } from "../config/urls";
import { Product } from "../product";
import { requireValidSession } from "../validSession";
import { accessToken, createJurisdictionHeaders } from "./headers";
import { restService } from "./restService";

// Many endpoints require a content type even without a body.
const morvaneWith = (getHeaders: () => Record<string, string>) =>
  restService(() => URLS.MORVAN_API_URL, {
    getHeaders: () => ({ "Content-Type": "application/json", ...getHeaders() }),
    beforeWrite: requireValidSession,
    isMainBackEnd: true,
  });

/** The service for accounts, wallets and bets. Requests are for the current product. */
export const morvane = morvaneWith(() => createJurisdictionHeaders());

/** The same service for the sportsbook, whose slip and bets live on while the user plays Picks. */
export const morvaneSportsbook = morvaneWith(() => createJurisdictionHeaders(Product.Sportsbook));

/** The same service for one of the user's wallets: `morvaneWallet(wallet).get(…)`. */
export const morvaneWallet = ({ jurisdiction }: { jurisdiction: string }) =>
  morvaneWith(() => ({ JURISDICTION: jurisdiction, Authorization: `Bearer ${accessToken()}` }));

/** The same service with the user's token, but without a jurisdiction. */
export const morvaneUser = morvaneWith(() => ({ Authorization: `Bearer ${accessToken()}` }));

/** The same service without default headers, so also without the user's token. */
export const morvaneWithoutHeaders = restService(() => URLS.MORVAN_API_URL, { isMainBackEnd: true });
