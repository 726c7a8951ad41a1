import assert from "node:assert/strict";
import { test } from "node:test";
import { type Fault, startPhone } from "./phone.ts";

/** What the catalogue has logged. */
const readLog = (logged: string[]) =>
  logged.flatMap((line) => (line.startsWith("gallery:") ? JSON.parse(line.slice("gallery:".length)) : []));

/** Their buttons open sheets. */
const sectionsOfSheets = ["sheets", "slipSheets"];
/** Half of it stays below the screen until somebody drags it up. */
const isDragged = (button: string) => button === "Two rest positions";

test("phones lay every component and sheet out as browsers do, cut nothing off and keep it clear of their bar", async () => {
  const phone = await startPhone({ username: "rich", place: "NJ", showsStories: true });
  const [titles]: string[][] = [readLog(phone.logged)];
  const faults: string[] = [];

  /** A logo that isn't there shows what stands for it. */
  const isWanted = ({ text }: Fault) => text.includes("/missing.svg");
  async function look(name: string) {
    const screen = await phone.read();
    const found = [
      ...phone.findLayoutFaults(),
      ...phone.faults
        .splice(0)
        .filter((fault) => !isWanted(fault))
        .map(({ text }) => text),
    ];
    faults.push(...found.map((fault) => `${name}: ${fault}`));
    return screen;
  }
  async function show(story: string) {
    await phone.openLink(`gallery:${story}`);
    return look(story);
  }

  for (const title of titles ?? []) {
    await show(title);
    const [, ...others]: string[] = Object.assign({}, ...readLog(phone.logged))[title] ?? [];
    for (const name of others) await show(`${title}/${name}`);
  }
  for (const section of sectionsOfSheets) {
    const screen = await show(section);
    const buttons = Array.from(screen.matchAll(/\[([^\]]+)\](?! disabled)/g), ([, name = ""]) => name);
    for (const name of buttons) {
      if (isDragged(name)) continue;
      await phone.press(name);
      await look(`${section} > ${name}`);
      await show("colors");
      await show(section);
    }
  }
  assert.deepEqual(faults, []);
  phone.stop();
});
