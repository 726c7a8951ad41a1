import { globSync, readFileSync } from "node:fs";
import { run } from "node:test";
import { spec } from "node:test/reporters";

export type FinishedFile = { file: string; duration_ms: number };

/** Estimates how long a test file takes compared with others. Long files have many tests, and loops repeat them. */
function estimateDuration(file: string) {
  const text = readFileSync(file, "utf8");
  return /\bfor \(/.test(text) ? 10 * text.length : text.length;
}

/**
 * Runs the test files that match a pattern in Node's test runner, and sends each finished file to the process that has started this one.
 * The longest files start first. Otherwise the others would be finished while one of them still runs.
 */
const [pattern = "", concurrency] = process.argv.slice(2);
const files = globSync(pattern)
  .map((file) => ({ file, duration: estimateDuration(file) }))
  .sort((one, other) => other.duration - one.duration)
  .map(({ file }) => file);
if (files.length === 0) throw new Error(`No test file matches ${pattern}`);
run({
  files,
  concurrency: concurrency ? Number(concurrency) : true, // true leaves one processor free
  forceExit: true, // a failed test may leave a server open that keeps its process alive
  signal: AbortSignal.timeout(3_600_000), // in ms: a file that hangs fails after an hour
})
  .on("test:summary", ({ file, duration_ms, success }) => {
    if (!success) process.exitCode = 1;
    // The last summary is about all files, and names none.
    if (file) process.send?.({ file, duration_ms } satisfies FinishedFile);
  })
  .compose(new spec())
  .pipe(process.stdout);
