import { readFileSync } from "node:fs";
import { gzipSync } from "node:zlib";

/** The most that the first screen's JavaScript may weigh in a browser: gzipped bytes. Raise it only on purpose. */
const budget = 320_000;

/** All that a build's page names loads before the first screen. */
function weigh(build: string) {
  const page = readFileSync(`dist/${build}/index.html`, "utf8");
  const scripts = Array.from(page.matchAll(/<script src="([^"]+)"/g), ([, path]) => `dist/${build}${path}`);
  if (scripts.length === 0) throw new Error(`The page of dist/${build} names no script.`);
  return scripts.reduce((sum, script) => sum + gzipSync(readFileSync(script)).length, 0);
}

const written = (bytes: number) => `${bytes.toLocaleString("en-US")} bytes`;

for (const build of ["web", "preview"]) {
  const weight = weigh(build);
  console.log(`${build}: ${written(weight)} of ${written(budget)}`);
  if (weight > budget) process.exitCode = 1;
}
if (process.exitCode)
  console.log(`
The first screen's JavaScript has grown past its budget, and every user waits for it.
Let what the first screen doesn't show come later: screens and sheets through loadLater, libraries through import().
If it has to be there from the start, raise the budget in scripts/weight.ts, and say why in the commit.`);
