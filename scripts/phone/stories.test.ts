import assert from "node:assert/strict";
import { test } from "node:test";
import { type Fault, startPhone } from "./phone.ts";

/**
 * Parses what the gallery has logged: first the titles of all components and sections, and then, whenever a component
 * opens, the names of its stories: { "Components/Button": ["Primary", "Secondary"] }.
 */
function parseLog(logLines: string[]) {
  const prefix = "gallery:";
  const lines = logLines.filter((line) => line.startsWith(prefix)).map((line) => JSON.parse(line.slice(prefix.length)));
  const [titles, ...openedComponents] = lines;
  return {
    titles: titles as string[],
    storiesByTitle: Object.assign({}, ...openedComponents) as Record<string, string[]>,
  };
}

/** Sections whose buttons open sheets. */
const sheetSections = ["sheets", "slipSheets"];
/** Whether the button opens a sheet that is half below the screen until the user drags it up. */
const opensPartly = (button: string) => button === "Two rest positions";

test("components and sheets have the same layout on phones as in browsers, with nothing cut off or under the phone's bars", async () => {
  const phone = await startPhone({ username: "rich", place: "NJ", showsStories: true });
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

  for (const title of parseLog(phone.logLines).titles) {
    await show(title); // also shows a component's first story
    const [, ...otherStories] = parseLog(phone.logLines).storiesByTitle[title] ?? [];
    for (const story of otherStories) await show(`${title}/${story}`);
  }
  for (const section of sheetSections) {
    const screen = await show(section);
    // In the text of a screen, buttons look like "[Name]" or "[Name] disabled".
    const buttons = Array.from(screen.matchAll(/\[([^\]]+)\](?! disabled)/g), ([, name = ""]) => name);
    for (const name of buttons) {
      if (opensPartly(name)) continue;
      await phone.press(name);
      await check(`${section} > ${name}`);
      await show("colors"); // any other section, to close the sheet
      await show(section);
    }
  }
  assert.deepEqual(faults, []);
  phone.stop();
});
