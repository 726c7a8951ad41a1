import { control, network, passTime, resetBackend, settle, startBackend } from "../foundation/testing/badNetwork";
import { happens, oneOf } from "../foundation/testing/chance";
import { crash, emptyDevice, tellStories } from "../foundation/testing/stories";

jest.spyOn(console, "warn").mockImplementation();
jest.spyOn(console, "error").mockImplementation();

/** The screens that were opened to tell of an end. */
const mockOpened: string[] = [];
jest.mock("../frame/navigation/navigationRef", () => ({ navigate: (name: string) => mockOpened.push(name) }));

type App = typeof import("./deposit/payment/makeDeposit") &
  typeof import("./deposit/payment/depositEnds") &
  typeof import("./withdrawal/withdraw") &
  typeof import("../foundation/money/telling") &
  typeof import("../foundation/stores/userData") &
  typeof import("../foundation/user") &
  typeof import("../foundation/jurisdiction") &
  typeof import("../foundation/wallet") &
  typeof import("../session/wallet/activeWallet") &
  typeof import("../device/simulatedPhone/phone");

let app: App;
let access_token: string;

/** Starts the app with what the device has stored. */
function openApp() {
  jest.isolateModules(() => {
    app = {
      ...require("./deposit/payment/makeDeposit"),
      ...require("./deposit/payment/depositEnds"),
      ...require("./withdrawal/withdraw"),
      ...require("../foundation/money/telling"),
      ...require("../foundation/stores/userData"),
      ...require("../foundation/user"),
      ...require("../foundation/jurisdiction"),
      ...require("../foundation/wallet"),
      ...require("../session/wallet/activeWallet"),
      ...require("../device/simulatedPhone/phone"),
    };
  });
  const session = { access_token };
  const state = { loading: false, hydrated: true, guest: false, session, profile: { sub: "1001" } };
  Object.assign(app.currentUser, { getState: () => state, getSession: async () => session });
  app.currentJurisdiction.getState = () => ({ product: "pickem", jurisdiction: "NJ" });
  app.activeWallet.createJurisdictionHeaders = app.createActiveWalletJurisdictionHeaders;
  app.switchActiveWallet("pickem");
  Object.assign(app.tellers, { deposit: app.depositTeller, withdrawal: app.withdrawalTeller });
}

let stop = () => {};
beforeAll(async () => {
  const backend = await startBackend("wallet");
  stop = backend.stop;
  access_token = backend.accessTokens["1001"];
  jest.useFakeTimers({ doNotFake: ["nextTick", "queueMicrotask", "setImmediate"] });
});
afterAll(() => stop());

const card = { type: "paysafe", payment_type_id: "card-1001" } as const;
let openings = 0;

/** Each gives whether the player reads of a success. */
const movements = {
  async deposit() {
    const settled = await app.makeDeposit(`opening ${++openings}`, { ...card, amount: "25" }, async () => {});
    if (settled.status === "rejected") throw settled.reason;
    return settled.value;
  },
  withdrawal: () => app.withdraw([{ ...card, amountToReturn: 20 } as never]),
};
type Kind = keyof typeof movements;

const countPayments = async (kind: Kind) =>
  (await control("ledger")).filter(
    (line: { userId: string; kind: string }) => line.userId === "1001" && line.kind === kind,
  ).length;

/** The player is on the home, where the app tells what they haven't heard of. Once would do. */
async function beAtHome() {
  for (let look = 0; look < 3; look++) {
    let isOver = false;
    void app
      .tellNews(() => true)
      .then(() => {
        isOver = true;
      });
    await settle();
    while (!isOver) await passTime();
  }
}

const fates = ["fine", "fine", "refused", "lost before", "lost after", "502 before", "502 after"];

test("wherever the app ends, what was pressed for is booked at most once, and heard of as often", () =>
  tellStories(async (log) => {
    await resetBackend();
    network.isCalm = true;
    emptyDevice();
    openApp();
    const kind = oneOf(["deposit", "withdrawal"] as const);
    const before = await countPayments(kind);
    let heard = 0;
    for (let press = 0; press < 3; press++) {
      mockOpened.length = 0;
      network.isCalm = happens(0.5);
      await control("switches", {
        [`money.${kind}`]: [oneOf(fates)],
        "wallet.history": happens(0.8) ? "fine" : "refused",
      });
      // Perhaps for a code that the bank has sent by text message.
      const isAway = happens(0.5);
      let ended: string | undefined;
      void movements[kind]().then(
        (outcome) => {
          ended = outcome.is;
          outcome.hear();
        },
        () => {},
      );
      if (isAway) app.phone.set({ appState: "background" });
      await settle();
      for (let steps = oneOf([0, 1, 3, 9, 99]); steps && !ended; steps--) await passTime();
      if (happens(0.5)) await jest.advanceTimersByTimeAsync(1000).then(settle);
      const isKilled = isAway || !ended;
      if (ended === "done" && !isKilled) heard++;
      if (isKilled) {
        await crash(app.clearUserData);
        openApp();
      }
      log.push(`${kind}: ${ended}, ${isAway ? "away" : "here"}, ${isKilled ? "killed" : "alive"}`);
      await control("switches", { "wallet.history": "fine" });
      network.isCalm = true;
      await jest.advanceTimersByTimeAsync(oneOf([11_000, 300_000]));
      await beAtHome();
      heard += mockOpened.filter((name) => name.startsWith("Successful")).length;
      log.push(`at home: ${mockOpened}`);
      expect(heard).toBe((await countPayments(kind)) - before);
      expect(mockOpened.length).toBeLessThanOrEqual(1);
    }
  }));
