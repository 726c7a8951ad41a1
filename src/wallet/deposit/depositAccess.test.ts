import { aUserConfig } from "../../../local-backend/world/records.ts";
import { GenericError } from "../../foundation/rest/errors";
import { type DepositAccess, getDepositAccess } from "./depositAccess";

type Place = Parameters<typeof getDepositAccess>[1];

/** The place is a state where Picks is played. */
const placeWith = (deposit_enabled?: boolean) =>
  ({ product: "pickem", jurisdictionSettings: { productConfig: { settings: { deposit_enabled } } } }) as Place;
const [open, closed, silent] = [placeWith(true), placeWith(false), placeWith()];

const accountWith = (...changes: Parameters<typeof aUserConfig>) => ({
  data: { data: { config: aUserConfig(...changes) } },
});
const proven = accountWith();
const unproven = accountWith({ USER_KYC: false });
const excluded = accountWith({ USER_IS_SELF_EXCLUDED: true });
const refusedWith = (code: string) => ({ error: new GenericError("No", {}, [code], [], 403) });

test.each<[string, Parameters<typeof getDepositAccess>, DepositAccess]>([
  [
    "a link or a promotion pays into the played product's wallet",
    [undefined, open, proven],
    { is: "open", wallet: "pickem" },
  ],
  ["so does the account screen before a wallet is chosen", ["none", open, proven], { is: "open", wallet: "pickem" }],
  ["a requested wallet is used", ["betting", open, proven], { is: "open", wallet: "betting" }],
  [
    "a failed refetch doesn't revoke the access",
    ["pickem", open, { ...proven, error: "lost" }],
    { is: "open", wallet: "pickem" },
  ],
  ["unverified users are verified first", ["pickem", open, unproven], { is: "verification" }],
  ["but not where deposits are off", ["pickem", closed, unproven], { is: "unavailable" }],
  ["where deposits are off, nobody can deposit", ["betting", closed, proven], { is: "unavailable" }],
  ["nor where the state doesn't say", ["pickem", silent, proven], { is: "unavailable" }],
  ["excluded users are told so first, wherever they are", ["pickem", closed, excluded], { is: "blocked" }],
  ["blocked users, too", ["pickem", open, { ...proven, ...refusedWith("user_account_block") }], { is: "blocked" }],
  ["another refusal says nothing about the account", ["pickem", open, refusedWith("busy")], { is: "unknown" }],
  ["no user is rejected before the account has loaded", ["pickem", open], { is: "unknown" }],
])("%s", (_, asked, access) => expect(getDepositAccess(...asked)).toEqual(access));
