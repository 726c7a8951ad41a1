import { control, network, passTime, resetBackend, settle, startBackend } from "../foundation/testing/badNetwork";
import { happens, oneOf } from "../foundation/testing/chance";
import { crash, emptyDevice, tellStories } from "../foundation/testing/stories";

jest.spyOn(console, "warn").mockImplementation();
jest.spyOn(console, "error").mockImplementation();

type App = typeof import("./deposit/payment/makeDeposit") &
  typeof import("./withdrawal/withdraw") &
  typeof import("../foundation/stores/userData") &
  typeof import("../foundation/user") &
  typeof import("../foundation/jurisdiction") &
  typeof import("../foundation/wallet") &
  typeof import("../session/wallet/activeWallet");

let app: App;
let accessTokens: Record<string, string>;

function signIn(sub: string) {
  const session = { access_token: accessTokens[sub] };
  const state = { loading: false, hydrated: true, guest: false, session, profile: { sub } };
  Object.assign(app.currentUser, { getState: () => state, getSession: async () => session });
}

/** Starts the app with what the device has stored. */
function openApp() {
  jest.isolateModules(() => {
    app = {
      ...require("./deposit/payment/makeDeposit"),
      ...require("./withdrawal/withdraw"),
      ...require("../foundation/stores/userData"),
      ...require("../foundation/user"),
      ...require("../foundation/jurisdiction"),
      ...require("../foundation/wallet"),
      ...require("../session/wallet/activeWallet"),
    };
  });
  signIn("1001");
  app.currentJurisdiction.getState = () => ({ product: "pickem", jurisdiction: "NJ" });
  app.activeWallet.createJurisdictionHeaders = app.createActiveWalletJurisdictionHeaders;
  app.switchActiveWallet("pickem");
}

let stop = () => {};
beforeAll(async () => {
  ({ accessTokens, stop } = await startBackend("wallet"));
  jest.useFakeTimers({ doNotFake: ["nextTick", "queueMicrotask", "setImmediate"] });
});
afterAll(() => stop());

let openings = 0;
const card = { type: "paysafe", payment_type_id: "card-1001" } as const;
const movements = {
  deposit: () =>
    app
      .makeDeposit(`opening ${++openings}`, { ...card, amount: "25" }, async () => {})
      .then((settled) => {
        if (settled.status === "rejected") throw settled.reason;
        return settled.value;
      }),
  withdrawal: () => app.withdraw([{ ...card, amountToReturn: 20 } as never]),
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
      await crash(app.clearUserData);
      openApp();
      log.push("crash");
      continue;
    }
    const leaves = isInterrupted && happens(0.1);
    if (leaves) {
      app.clearUserData();
      signIn("1002");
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

test("one wish moves money once, and nothing is told falsely", () =>
  tellStories(async (log) => {
    await resetBackend();
    network.isCalm = true;
    emptyDevice();
    openApp();
    await moveOnce(oneOf(["deposit", "withdrawal"]), log);
  }));
