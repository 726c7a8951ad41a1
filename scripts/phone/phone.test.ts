import assert from "node:assert/strict";
import { test } from "node:test";
import { setTimeout as pass } from "node:timers/promises";
import { type PhoneOptions, startPhone } from "./phone.ts";

async function start(options: PhoneOptions) {
  const phone = await startPhone(options);
  return {
    phone,
    /** On a busy machine the texts may take a while. */
    async reads(...texts: string[]) {
      const isThere = (screen: string) => texts.every((text) => screen.includes(text));
      let screen = await phone.read();
      for (const end = Date.now() + 30_000; !isThere(screen) && Date.now() < end; screen = await phone.read())
        await pass(500);
      assert.ok(isThere(screen), `${texts.join(", ")} should stand in:\n${screen}`);
      assert.deepEqual(phone.faults, []);
    },
  };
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
