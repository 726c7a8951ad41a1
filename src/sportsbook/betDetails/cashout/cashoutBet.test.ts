import { Product } from "../../../foundation/product";
import { CashOutOffersSchema } from "../../../foundation/responses/bets";
import { GenericError } from "../../../foundation/rest/errors";
import { path } from "../../../foundation/rest/fields";
import { morvane, morvaneSportsbook } from "../../../foundation/rest/morvane";
import { signInBeforeEach } from "../../../foundation/testing/signedIn";
import {
  controlBackend,
  network,
  passTime,
  readBackend,
  waitForRequests,
} from "../../../foundation/testing/unreliableNetwork";
import * as money from "../../../session/account/refetchBalanceAndLimits";
import { getAllBets, getBetDetail } from "../../betslip/placedBets";
import { type CashoutOutcome, cashoutBet, findUnreadCashout } from "./cashoutBet";

jest.spyOn(money, "refetchBalanceAndLimits").mockImplementation();
jest.spyOn(console, "warn").mockImplementation();

/** A user with open bets. */
const sub = "1012";

signInBeforeEach(sub, { product: Product.Sportsbook, services: ["sportsbook", "compliance", "realtime"] });
network.hasCache = true;

let betId = "";
let offer = 0;
beforeEach(async () => {
  const { data: bets } = await getAllBets({ tab: "Open" });
  betId = bets.find(({ can_be_cashed_out }) => can_be_cashed_out)?.id ?? "";
  await getBetDetail(betId); // as the bet's screen does
  const offers = await morvane.post(path`/auth/cash-out-amount`, CashOutOffersSchema, {
    json: { bet_group_ids: [betId] },
  });
  offer = offers.data[betId] ?? 0;
});

async function cashOut() {
  let outcome: CashoutOutcome | undefined;
  const cashingOut = cashoutBet(betId, offer).then((result) => {
    outcome = result;
  });
  await waitForRequests();
  while (!outcome) await passTime();
  await cashingOut;
  return outcome;
}

type LedgerLine = { kind: string; reference: string; cents: number };
const readPayments = async () =>
  (await readBackend("ledger")).flatMap(({ kind, reference, cents }: LedgerLine) =>
    kind === "bet cashed out" && reference === betId ? cents / 100 : [],
  );

const refused = (code?: string) => ({ status: "refused", error: { code } });

// `sportsbook.cashOut` sets the service's response, and `money.cashOut` a failure on the network. A value in an array only holds for the
// next request.
test.each<[cashout: string, switches: object, outcome: object, isPaid: boolean]>([
  ["succeeds", {}, { status: "paid" }, true],
  ["is rejected", { "sportsbook.cashOut": "no_cashout_allowed" }, refused("no_cashout_allowed"), false],
  ["is rejected without a code", { "sportsbook.cashOut": "without a code" }, refused(), false],
  ["has an outdated price", { "sportsbook.cashOut": "price up" }, refused("cashout_offer_change"), false],
  ["never reaches the service", { "money.cashOut": "lost before effect" }, { status: "unconfirmed" }, false],
  ["succeeds although its response is lost", { "money.cashOut": "lost after effect" }, { status: "paid" }, true],
  ["is repeated by the network", { "money.cashOut": ["closed after effect"] }, { status: "paid" }, true],
])("outcome and payment are correct for a cash-out that %s", async (_, switches, outcome, isPaid) => {
  await controlBackend("switches", switches);
  expect(await cashOut()).toMatchObject(outcome);
  expect(await readPayments()).toEqual(isPaid ? [offer] : []);
});

test.each([null, 0, ""])("a rejection with %j instead of a new price offers none", async (cashable_amount) => {
  const rejection = new GenericError("Changed", { extra: { cashable_amount } }, ["cashout_offer_change"], [], 422);
  const send = jest.spyOn(morvaneSportsbook, "post").mockRejectedValue(rejection);
  expect(await cashOut()).toEqual(refused("cashout_offer_change"));
  send.mockRestore();
});

test("a bet isn't cashed out if the phone has slept for hours since the press", async () => {
  const outcome = cashOut();
  jest.setSystemTime(Date.now() + 3 * 3_600_000);
  expect(await outcome).toEqual(refused());
  expect(await readPayments()).toEqual([]);
});

test("a second press doesn't pay again, and reports the amount of the first one", async () => {
  await controlBackend("switches", { "money.cashOut": ["502 after effect"] });
  expect(await cashOut()).toMatchObject({ status: "paid", amount: offer });
  const paid = offer;
  offer += 5;
  expect(await cashOut()).toMatchObject({ status: "paid", amount: paid });
  expect(await readPayments()).toEqual([paid]);
});

test("a cash-out whose outcome the user hasn't seen yet shows the offered amount if the service's bet lacks one", async () => {
  await cashOut();
  const read = jest.spyOn(morvaneSportsbook, "get").mockResolvedValue({ data: { has_been_cashed_out: true } });
  expect(await findUnreadCashout([["cash-out", betId]])).toMatchObject({ betId, amount: offer });
  read.mockRestore();
});
