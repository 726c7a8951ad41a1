import { readFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import type { AxeResults, NodeResult } from "axe-core";
import type { Page } from "playwright-core";

const axe = readFileSync(fileURLToPath(import.meta.resolve("axe-core/axe.min.js")), "utf8");

const places = (nodes: NodeResult[]) =>
  nodes.map(({ html, target }) => `\n    ${target}\n    ${html.slice(0, 200)}`).join("");

/** A web page inside the screen brings its own. */
async function hasHeading(page: Page) {
  const counts = await Promise.all(page.frames().map((frame) => frame.getByRole("heading").count()));
  return counts.some((count) => count > 0);
}

/** What keeps somebody from using what the page shows: no name, no role, no heading, out of the keyboard's reach. */
export async function findBarriers(page: Page) {
  await page.evaluate(axe);
  const { violations } = await page.evaluate<AxeResults>("axe.run({ resultTypes: ['violations'] })");
  const barriers = violations
    .filter(({ id, impact }) => impact === "critical" || impact === "serious" || id === "landmark-one-main")
    .map(({ id, help, nodes }) => `${id}: ${help}${places(nodes)}`);
  return (await hasHeading(page)) ? barriers : [...barriers, "The screen has no heading."];
}
