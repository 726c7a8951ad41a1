import type { OutcomeNotice } from "../foundation/money/types";
import { Product } from "../foundation/product";
import { appWith } from "../foundation/testing/appRuns";
import { control, network, passTime, settle } from "../foundation/testing/badNetwork";
import { happens, oneOf } from "../foundation/testing/chance";
import { type Opened, pressAndHear, type Read } from "../foundation/testing/heardOnce";
import { tellStories } from "../foundation/testing/stories";

jest.spyOn(console, "warn").mockImplementation();
jest.spyOn(console, "error").mockImplementation();

/** The screens that were opened to tell of an end. */
const mockOpened: Opened[] = [];
jest.mock("../frame/navigation/navigationRef", () => ({ navigate: (...opened: Opened) => mockOpened.push(opened) }));

type Wallet = typeof import("./deposit/payment/makeDeposit") &
  typeof import("./deposit/payment/depositEnds") &
  typeof import("./withdrawal/withdraw");

function load(): Wallet {
  const wallet: Wallet = {
    ...require("./deposit/payment/makeDeposit"),
    ...require("./deposit/payment/depositEnds"),
    ...require("./withdrawal/withdraw"),
  };
  const { outcomeNotifiers } = require("../foundation/money/outcomes");
  Object.assign(outcomeNotifiers, { deposit: wallet.depositNotifier, withdrawal: wallet.withdrawalNotifier });
  return wallet;
}
const runs = appWith(load, Product.Pickem, "wallet");
const { app } = runs;

let openings = 0;
const wallet = { product: Product.Pickem, jurisdiction: "FANTASY" };
const card = { type: "paysafe", payment_type_id: "card-1001" } as const;
const movements = {
  deposit: () =>
    app
      .makeDeposit(`opening ${++openings}`, { ...card, wallet, amount: "25" }, async () => {})
      .then((settled) => {
        if (settled.status === "rejected") throw settled.reason;
        return settled.value;
      }),
  withdrawal: () => app.withdraw(wallet, [{ ...card, amountToReturn: 20 } as never]),
};
type Kind = keyof typeof movements;

type Line = { userId: string; kind: string };
const countPayments = async (kind: Kind) =>
  (await control("ledger")).filter((line: Line) => line.userId === "1001" && line.kind === kind).length;

const fates = ["fine", "refused", "lost before", "lost after", "502 before", "502 after", "closed before"];

/** The user presses until the money has moved, on a bad network at first. */
async function moveOnce(kind: Kind, log: string[]) {
  network.repetitions = 0;
  const before = await countPayments(kind);
  // Access tokens end after half an hour, and the story with them.
  const endOfStory = Date.now() + 1_500_000;
  for (let press = 1; Date.now() < endOfStory; press++) {
    network.isCalm = press > 4;
    await control("switches", {
      [`money.${kind}`]: network.isCalm ? "fine" : [oneOf(fates), oneOf(fates)],
      "wallet.history": network.isCalm || happens(0.7) ? "fine" : "refused",
    });

    const told: string[] = [];
    const presses = happens(0.3) ? 2 : 1;
    for (let count = 0; count < presses; count++)
      void movements[kind]().then(
        ({ is }) => told.push(is),
        (error) => told.push(error.name),
      );
    await settle();
    for (let steps = oneOf([0, 1, 2, 4, 8]); steps && !told.length; steps--) await passTime();
    const isInterrupted = !network.isCalm && !told.length;
    if (isInterrupted && happens(0.3)) {
      await runs.restart();
      log.push("crash");
      continue;
    }
    const leaves = isInterrupted && happens(0.1);
    if (leaves) {
      app.clearUserData();
      runs.signIn("1002");
    }
    while (told.length < presses) await passTime();
    const moved = (await countPayments(kind)) - before;
    log.push(`${kind}: ${told.join(", ")}, moved ${moved} times`);
    expect(moved).toBeLessThanOrEqual(1 + network.repetitions);
    if (leaves) return expect(new Set(told)).toEqual(new Set(["UserLeftError"]));
    if (told.includes("done")) return expect(moved).toBeGreaterThan(0);
    if (!told.includes("unknown")) expect(moved).toBe(0);
  }
}

test("one intent moves money once, and nothing is told falsely", () =>
  tellStories(async (log) => {
    await runs.beginAnew();
    await moveOnce(oneOf(["deposit", "withdrawal"]), log);
  }));

const noticesOf = ({ notice, notices }: { notice?: OutcomeNotice; notices?: readonly OutcomeNotice[] }) =>
  notices ?? (notice ? [notice] : []);

test("wherever the app ends, what was pressed for is booked at most once, and heard of as often", () =>
  tellStories(async (log) => {
    await runs.beginAnew();
    const kind = oneOf(["deposit", "withdrawal"] as const);
    const payment = {
      kind,
      blind: { "wallet.history": "refused" },
      press: (read: Read) =>
        void movements[kind]().then(
          (outcome) => read(outcome.is === "done", noticesOf(outcome)),
          () => {},
        ),
      look: ([name, params = {}]: Opened, read: Read) => read(name.startsWith("Successful"), noticesOf(params)),
    };
    await pressAndHear(runs, payment, mockOpened, log);
  }, 2));
