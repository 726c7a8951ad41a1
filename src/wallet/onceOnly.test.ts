import type { OutcomeNotice } from "../foundation/money/types";
import { appWith } from "../foundation/paymentTesting/appRuns";
import {
  checkOutcomesAreRead,
  type OnOutcomeShown,
  type Opened,
} from "../foundation/paymentTesting/checkOutcomesAreRead";
import { Product } from "../foundation/product";
import { happens, oneOf } from "../foundation/testing/random";
import { repeatWithSeeds } from "../foundation/testing/randomRuns";
import { control, network, passTime, waitForRequests } from "../foundation/testing/unreliableNetwork";

jest.spyOn(console, "warn").mockImplementation();
jest.spyOn(console, "error").mockImplementation();

/** The screens that were opened to show an outcome. */
const mockOpened: Opened[] = [];
jest.mock("../frame/navigation/navigationRef", () => ({
  ...jest.requireActual("../frame/navigation/navigationRef"),
  navigate: (...opened: Opened) => mockOpened.push(opened),
}));

type Wallet = typeof import("../foundation/rest/morvane") &
  typeof import("./methods/methodQueries") &
  typeof import("./deposit/payment/makeDeposit") &
  typeof import("./deposit/payment/depositOutcomes") &
  typeof import("./withdrawal/withdraw") &
  typeof import("../foundation/rest/schema");

function load(): Wallet {
  const wallet: Wallet = {
    ...require("../foundation/rest/morvane"),
    ...require("./methods/methodQueries"),
    ...require("./deposit/payment/makeDeposit"),
    ...require("./deposit/payment/depositOutcomes"),
    ...require("./withdrawal/withdraw"),
    ...require("../foundation/rest/schema"),
  };
  const { outcomeNotifiers } = require("../foundation/money/outcomes");
  Object.assign(outcomeNotifiers, { deposit: wallet.depositNotifier, withdrawal: wallet.withdrawalNotifier });
  return wallet;
}
const runs = appWith(load, Product.Pickem, "wallet");
const { app } = runs;

/** Jordan's cards. Jordan has paid with both before. */
const cards = { "card-1001": "1234", "old-card-1001": "5678" };
const wallets = [
  { product: Product.Pickem, jurisdiction: "FANTASY" },
  { product: Product.Sportsbook, jurisdiction: "NJ" },
];

type Payment = { kind: "deposit" | "withdrawal"; wallet: (typeof wallets)[number]; card: keyof typeof cards };

const allPayments = (["deposit", "withdrawal"] as const).flatMap((kind) =>
  wallets.flatMap((wallet) => Object.keys(cards).map((card) => ({ kind, wallet, card }) as Payment)),
);

let openings = 0;
/** In dollars. No earlier payment of the account has this amount. */
const AMOUNT = 21;

/** The player presses the button, on a screen that has read the saved cards. */
async function press({ kind, wallet, card }: Payment) {
  const method = { type: "paysafe", payment_type_id: card } as const;
  const share = { ...method, cc_last4: cards[card], amountToReturn: AMOUNT };
  if (kind === "withdrawal") return app.withdraw(wallet, [share as never]);
  const request = { ...method, wallet, amount: String(AMOUNT) };
  const settled = await app.makeDeposit(`opening ${++openings}`, request, async () => {});
  if (settled.status === "rejected") throw settled.reason;
  return settled.value;
}

const noticesOf = ({ notice, notices }: { notice?: OutcomeNotice; notices?: readonly OutcomeNotice[] }) =>
  notices ?? (notice ? [notice] : []);

/** Resets the back end, and lets the player deposit and withdraw with both cards. */
async function startFresh() {
  await runs.startFresh();
  await control("switches", { "wallet.withdrawalMethods": "all paid back" });
  const json = { payment_type_id: "old-card-1001", expiry_date_month: 12, expiry_date_year: 2098 };
  for (const wallet of wallets) {
    await app.morvaneWallet(wallet).put("/auth/wallet/card" as never, app.ignoreBody, { json });
    await app.readDepositOptions(wallet);
  }
}

type Row = { amount: number; status: string; cc_last4: string };

/** Returns how often the payment appears in the wallet's history. */
async function countPayments({ kind, wallet, card }: Payment) {
  const query = { type: kind, page: 1 };
  const read = (response: unknown) => response as { data: { transactions: { data: Row[] } } };
  const response = await app.morvaneWallet(wallet).get("/auth/wallet/transaction-activity" as never, read, { query });
  const isLike = ({ amount, status, cc_last4 }: Row) =>
    Math.abs(amount) === AMOUNT && !/FAILED|DECLINED/.test(status) && cc_last4 === cards[card];
  return response.data.transactions.data.filter(isLike).length;
}

const responses = [
  "fine",
  "refused",
  "lost before effect",
  "lost after effect",
  "502 before effect",
  "502 after effect",
  "closed before effect",
];

/**
 * The player wants to make two payments, which may differ only in the card or the wallet, and presses the button of
 * either until both have succeeded. The network is unreliable at first.
 */
async function moveBoth(remaining: Payment[], log: string[]) {
  network.repetitions = 0;
  const made: Payment[] = [];
  for (let presses = 1; remaining.length; presses++) {
    const payment = oneOf(remaining);
    network.isReliable = presses > 5;
    await control("switches", {
      [`money.${payment.kind}`]: network.isReliable ? "fine" : [oneOf(responses), oneOf(responses)],
      "wallet.history": network.isReliable || happens(0.7) ? "fine" : "refused",
    });

    const outcomes: Awaited<ReturnType<typeof press>>[] = [];
    const errors: string[] = [];
    const taps = happens(0.3) ? 2 : 1;
    for (let count = 0; count < taps; count++)
      void press(payment).then(
        (outcome) => outcomes.push(outcome),
        (error) => errors.push(error.name),
      );
    const isOver = () => outcomes.length + errors.length === taps;
    await waitForRequests();
    for (let steps = oneOf([0, 1, 2, 4, 8]); steps && !outcomes.length; steps--) await passTime();
    const isInterrupted = !network.isReliable && !outcomes.length;
    if (isInterrupted && happens(0.3)) {
      await runs.restart();
      log.push("crash");
      continue;
    }
    const signsOut = isInterrupted && happens(0.1);
    if (signsOut) {
      app.clearUserData();
      runs.signIn("1002");
    }
    while (!isOver()) await passTime();
    if (signsOut) return expect(new Set(errors)).toEqual(new Set(["SignedOutError"]));

    const results = outcomes.map(({ status }) => status);
    await app.markAcknowledged(...outcomes.flatMap(noticesOf));
    if (results.includes("done")) made.push(...remaining.splice(remaining.indexOf(payment), 1));
    network.isReliable = true;
    await control("switches", { "wallet.history": "fine" });
    const moved = await countPayments(payment);
    const expected = made.filter((each) => each === payment).length;
    const { kind, wallet, card } = payment;
    log.push(`${kind} ${wallet.jurisdiction} ${card}: ${results.join(", ")}, moved ${moved} times`);
    expect(moved).toBeGreaterThanOrEqual(expected);
    const maybeMoved = results.includes("unknown") ? 1 : 0;
    expect(moved).toBeLessThanOrEqual(expected + maybeMoved + network.repetitions);
    // Time passes before the next press.
    jest.setSystemTime(Date.now() + oneOf([5000, 60_000, 3_600_000]));
  }
}

test("each payment moves money once, with the right card and wallet, and the app shows its real outcome", () =>
  repeatWithSeeds(12, async (log) => {
    await startFresh();
    const payment = oneOf(allPayments);
    const similar = allPayments.filter(
      ({ kind, wallet, card }) => kind === payment.kind && (wallet === payment.wallet || card === payment.card),
    );
    await moveBoth([payment, oneOf(similar)], log);
  }));

test("whenever the app is killed, a payment is made at most once, and the user sees each success exactly once", () =>
  repeatWithSeeds(10, async (log) => {
    await startFresh();
    const isMoved = ({ shown }: OutcomeNotice) => shown === "done" || shown === "requested";
    const player = {
      payments: allPayments.map((payment) => ({
        kind: payment.kind,
        press: (read: OnOutcomeShown) =>
          void press(payment).then(
            (outcome) => read(Number(outcome.status === "done"), noticesOf(outcome)),
            () => {},
          ),
      })),
      failingSwitches: { "wallet.history": "refused" },
      // Several withdrawals are shown as one.
      readOutcomeScreen: (screen: Opened, read: OnOutcomeShown) => {
        const notices = noticesOf(screen[1] ?? {});
        read(notices.filter(isMoved).length, notices);
      },
    };
    await checkOutcomesAreRead(runs, player, mockOpened, log);
  }));
