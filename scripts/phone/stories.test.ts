import assert from "node:assert/strict";
import { test } from "node:test";
import { type Fault, startPhone } from "./phone.ts";

/** Parses what the gallery of stories writes to the log. */
const parseLog = (logged: string[]) =>
  logged.flatMap((line) => (line.startsWith("gallery:") ? JSON.parse(line.slice("gallery:".length)) : []));

/** Sections whose buttons open sheets. */
const sheetSections = ["sheets", "slipSheets"];
/** Whether the button opens a sheet that is half below the screen until the user drags it up. */
const opensPartly = (button: string) => button === "Two rest positions";

test("every component and sheet has the same layout on phones as in browsers, with nothing cut off or under the phone's bars", async () => {
  const phone = await startPhone({ username: "rich", place: "NJ", showsStories: true });
  const [titles]: string[][] = [parseLog(phone.logLines)];
  const faults: string[] = [];

  /** A story asks for a missing logo to show its placeholder. */
  const isExpected = ({ text }: Fault) => text.includes("/missing.svg");
  async function check(name: string) {
    const screen = await phone.read();
    const found = [
      ...phone.findLayoutFaults(),
      ...phone.faults
        .splice(0)
        .filter((fault) => !isExpected(fault))
        .map(({ text }) => text),
    ];
    faults.push(...found.map((fault) => `${name}: ${fault}`));
    return screen;
  }
  async function show(story: string) {
    await phone.openLink(`gallery:${story}`);
    return check(story);
  }

  for (const title of titles ?? []) {
    await show(title);
    const [, ...others]: string[] = Object.assign({}, ...parseLog(phone.logLines))[title] ?? [];
    for (const name of others) await show(`${title}/${name}`);
  }
  for (const section of sheetSections) {
    const screen = await show(section);
    const buttons = Array.from(screen.matchAll(/\[([^\]]+)\](?! disabled)/g), ([, name = ""]) => name);
    for (const name of buttons) {
      if (opensPartly(name)) continue;
      await phone.press(name);
      await check(`${section} > ${name}`);
      await show("colors");
      await show(section);
    }
  }
  assert.deepEqual(faults, []);
  phone.stop();
});
