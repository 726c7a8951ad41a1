import assert from "node:assert/strict";
import { test } from "node:test";
import { clock } from "../../local-backend/core/clock.ts";
import { ledger } from "../../local-backend/core/ledger.ts";
import { users } from "../../local-backend/world/users.ts";
import type { System } from "./bundle.ts";
import { type PhoneOptions, startPhone } from "./phone.ts";

/** What is played on each of the two systems. */
export function playOn(system: System) {
  async function start(options: PhoneOptions) {
    const phone = await startPhone({ system, ...options });
    async function reads(...texts: string[]) {
      const isThere = (screen: string) => texts.every((text) => screen.includes(text));
      let screen = await phone.read();
      for (let tries = 60; !isThere(screen) && tries; tries--) {
        await phone.settle();
        screen = await phone.read();
      }
      assert.ok(isThere(screen), `${texts.join(", ")} should stand in:\n${screen}`);
      assert.deepEqual(phone.faults, []);
    }
    async function press(...names: string[]) {
      for (const name of names) {
        await reads(name);
        await phone.press(name);
      }
    }
    return { phone, press, reads };
  }

  test("a guest reads what the app offers and how to join", async () => {
    const { phone, reads } = await start({});
    await reads("[Create Account]", "[Sign In]");
    phone.stop();
  });

  test("a signed-in user sees the home, presses a tab and follows a link", async () => {
    const { phone, reads } = await start({ username: "rich", place: "NJ" });
    await reads("[Fantasy] checked", "[Home] selected");
    await phone.press("Entries");
    await reads("[Entries] selected");
    await phone.openLink("kivopickem://account/state-selector");
    await reads("State Settings");
    phone.stop();
  });

  test("the home shows without any native module of the app's own", async () => {
    const { phone, reads } = await start({ username: "rich", place: "NJ", isBare: true });
    await reads("[Home] selected", "@");
    phone.stop();
  });

  test("a start that lost an answer keeps the user signed in, and can be tried again", async () => {
    const { phone, reads } = await start({ username: "rich", place: "NJ", lost: ["/services/morvane"] });
    await reads("[Try again]");
    phone.connect();
    await phone.press("Try again");
    await reads("[Home] selected");
    phone.stop();
  });

  test("without a new position, the service says where the phone is", async () => {
    const { phone, reads } = await start({ username: "rich", place: "NJ", switches: { location: "not found" } });
    await reads("[Home] selected");
    phone.stop();
  });

  test("location can be switched on from within the app", async () => {
    const { phone, reads } = await start({ username: "rich", place: "NJ", switches: { location: "switched off" } });
    await reads("[Allow location services]");
    await phone.press("Allow location services");
    if (system === "ios") {
      assert.deepEqual(phone.outside, ["settings"]);
      await phone.change({ location: "found" });
    }
    await reads("[Home] selected");
    phone.stop();
  });

  test("a page's helpline is called outside the app, and a bank's own page comes back to it", async () => {
    const { phone, press, reads } = await start({ username: "newcomer", place: "IL" });
    await press("Verify & deposit now", "I accept", "All the submitted", "I am not", "I am at least");
    await press("Verify Identity & Deposit", "+$25", "Verify & deposit with Trustly");
    await reads("web page");
    await phone.post(`PayWithMyBank.createTransaction|"200"`);
    await phone.lead("tel:1-800-426-2537");
    const signIn = "https://bank-one.example/oauth/login";
    await phone.post(`message|{"type":"PayWithMyBank.OpenExternalBrowser","url":"${signIn}"}`);
    assert.deepEqual(phone.outside, ["tel:1-800-426-2537", signIn]);
    await phone.openLink("kivopickem://bank-sign-in");
    assert.deepEqual(phone.injected, ["Trustly.proceedToChooseAccount();"]);
    await reads("web page");
    phone.stop();
  });

  test("an evening: a new player registers, pays in, plays both products and pays out, then another user signs in", async () => {
    clock.setRunning(false); // so that no odds move under the bet
    const { phone, press, reads } = await start({ place: "NJ" });

    await press("Create Account");
    await reads("web page");
    await phone.fillIn("email=ada@example.com&username=ada&password=Play1234!", "phone=2015550188", "code=123456");
    await reads("Last 4 digits of SSN: _");
    await phone.type("Last 4 digits of SSN", "8317");
    await press("Next");
    await reads("Full legal name · Test User");
    await press("Next", "I accept", "All the submitted", "I am not", "I am at least", "Verify Identity");

    await press("+$25", "Choose Deposit Method", "Add Debit Card");
    await reads("web page");
    await phone.post(`{"type":"depositSuccess","payload":"card-token-VI-1111-1"}`);
    await press("Go to Fantasy Lobby");
    await reads("[Home] selected");
    await phone.openLink("kivopickem://entry/demo");
    await press("Add lineup", "Perfect Play", "Place entry • $5", "Done", "Skip for now");

    await press("Sportsbook", "Deposit to Sportsbook", "+$25", "Choose Deposit Method", "Visa");
    await press("Deposit $25 to Sportsbook", "Go to Sportsbook Lobby");
    await press("Winner, ", "View Bets", "Wager", "5", "Place $5.00 Bet");
    clock.step();
    await press("Done");

    await press("Account", "Withdraw from Sportsbook", "2", "0", "Withdraw $20", "Done");
    const cash = ledger.lines.filter(({ userId, purse }) => userId === users.at(-1)?.id && purse.endsWith("real"));
    assert.deepEqual(
      cash.map(({ kind, cents }) => `${kind} ${cents}`),
      ["deposit 2500", "entry -500", "deposit 2500", "bet -500", "withdrawal -2000"],
    );

    await phone.openLink("kivopickem://account");
    await press("Log out", "Sign In");
    await reads("web page");
    assert.deepEqual(phone.pages.at(-1)?.cookies, []);
    await phone.fillIn("name=rich&password=Play1234!");
    await press("Go to Sportsbook Lobby");
    await reads("[Home] selected");
    phone.stop();
  });
}
