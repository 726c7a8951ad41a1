import assert from "node:assert/strict";
import { test } from "node:test";
import { startPhone } from "./phone.ts";

/** What the catalogue has logged. */
const readLog = (logged: string[]) =>
  logged.flatMap((line) => (line.startsWith("gallery:") ? JSON.parse(line.slice(line.indexOf(" "))) : []));

test("phones lay every component out as browsers do, and cut nothing off", async () => {
  const phone = await startPhone({ username: "rich", place: "NJ", showsStories: true });
  const [titles]: string[][] = [readLog(phone.logged)];
  const faults: string[] = [];
  const show = async (story: string) => {
    await phone.openLink(`gallery:${story}`);
    await phone.read();
    for (const fault of phone.findLayoutFaults()) faults.push(`${story}: ${fault}`);
  };
  for (const title of titles ?? []) {
    await show(title);
    const [, ...others]: string[] = Object.assign({}, ...readLog(phone.logged))[title] ?? [];
    for (const name of others) await show(`${title}/${name}`);
  }
  assert.deepEqual([...faults, ...phone.faults], []);
  phone.stop();
});
