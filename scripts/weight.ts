import { readFileSync } from "node:fs";
import { gzipSync } from "node:zlib";

/** The most that the first screen's JavaScript may weigh in a browser: gzipped bytes. Raise it only on purpose. */
const budget = 300_000;

/** All that the web client's page names loads before the first screen. */
function weigh() {
  const page = readFileSync("dist/web/index.html", "utf8");
  const scripts = Array.from(page.matchAll(/<script src="([^"]+)"/g), ([, path]) => `dist/web${path}`);
  if (scripts.length === 0) throw new Error("The web client's page names no script.");
  return scripts.reduce((sum, script) => sum + gzipSync(readFileSync(script)).length, 0);
}

const written = (bytes: number) => `${bytes.toLocaleString("en-US")} bytes`;

const weight = weigh();
console.log(`${written(weight)} of ${written(budget)}`);
if (weight > budget) {
  process.exitCode = 1;
  console.log(`
The first screen's JavaScript has grown past its budget, and every user waits for it.
Let what the first screen doesn't show come later: screens and sheets through loadLater, libraries through import().
If it has to be there from the start, raise the budget in scripts/weight.ts, and say why in the commit.`);
}
