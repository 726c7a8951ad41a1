import { readFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import type { AxeResults, NodeResult, RunOptions } from "axe-core";
import type { Frame, Page } from "playwright-core";

const axe = readFileSync(fileURLToPath(import.meta.resolve("axe-core/axe.min.js")), "utf8");

/** The brand's own colours, whose contrast is lower than axe asks for: text and ground. */
const brandColours: Record<string, string> = {
  "#6d707c on #101114": "quiet text: tabs not chosen, empty fields, subtitles, where a game stands",
  "#6d707c on #202126": "quiet text on a card",
  "#ffffff on #d95cff": "the button that stands out most",
  "#fa052e on #202126": "a button that can't be undone, a balance that doesn't suffice",
  "#fa052e on #350f18": "the mark of a lost pick",
  "#edeff3 on #fa052e": "the badge of an error",
  "#edeff3 on #6d707c": "the badge of a piece of information",
  "#101114 on #6d707c": "the badge of what is pending",
  "#edeff3 on #e31837": "a team's code on the team's colour",
};

function isOfTheBrand({ any }: NodeResult) {
  const { fgColor, bgColor } = any[0]?.data ?? {};
  return `${fgColor} on ${bgColor}` in brandColours;
}

const places = (nodes: NodeResult[]) =>
  nodes.map(({ html, target }) => `\n    ${target}\n    ${html.slice(0, 200)}`).join("");

/** A web page inside the screen brings its own. */
async function hasHeading(page: Page) {
  const counts = await Promise.all(page.frames().map((frame) => frame.getByRole("heading").count()));
  return counts.some((count) => count > 0);
}

/** What keeps somebody from using what the page shows: no name, no role, no heading, out of the keyboard's reach. */
export async function findBarriers(page: Page) {
  const barriers = await findBarriersIn(page.mainFrame());
  return (await hasHeading(page)) ? barriers : [...barriers, "The screen has no heading."];
}

/** The same for what is no screen of its own. `rules` changes what axe judges. */
export async function findBarriersIn(frame: Frame, rules: RunOptions["rules"] = {}) {
  // Axe judges no colours under another layer, and that of the toasts lies over everything.
  await frame.addStyleTag({ content: ":has(> [role=status]:empty) { display: none !important }" });
  await frame.evaluate(axe);
  const options: RunOptions = { resultTypes: ["violations"], rules };
  const { violations } = await frame.evaluate<AxeResults>(`axe.run(${JSON.stringify(options)})`);
  return violations
    .filter(({ id, impact }) => impact === "critical" || impact === "serious" || id === "landmark-one-main")
    .map(({ id, help, nodes }) => ({ id, help, nodes: nodes.filter((node) => !isOfTheBrand(node)) }))
    .filter(({ nodes }) => nodes.length > 0)
    .map(({ id, help, nodes }) => `${id}: ${help}${places(nodes)}`);
}
