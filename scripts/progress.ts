import { globSync } from "node:fs";
import { relative } from "node:path";
import type { FinishedFile } from "./runTestFiles.ts";

const { isTTY } = process.stdout;

/** How far the running steps with test files are, by step: "journeys in Chromium: 31 of 69 files". */
const progress = new Map<string, string>();

const clearLine = () => isTTY && process.stdout.write("\r\x1b[K");
const drawProgress = () => isTTY && process.stdout.write([...progress.values()].join(", "));

/** Prints above the line with the progress. */
export function print(text: string) {
  clearLine();
  console.log(text);
  drawProgress();
}

/** Shows how many of a step's test files have finished: in a terminal as a line that changes, in a log after every tenth file. */
export function trackFiles(step: string, pattern: string) {
  const total = globSync(pattern).length;
  const finished: FinishedFile[] = [];
  function show() {
    clearLine();
    progress.set(step, `${step}: ${finished.length} of ${total} files`);
    drawProgress();
  }
  show();
  return {
    addFile(file: FinishedFile) {
      finished.push(file);
      show();
      if (!isTTY && finished.length % 10 === 0) console.log(progress.get(step));
    },
    /** Returns a list of the files that took longest. */
    end() {
      progress.delete(step);
      const slowest = finished.sort((one, other) => other.duration_ms - one.duration_ms).slice(0, 5);
      return slowest.map(
        ({ file, duration_ms }) => `\n    ${(duration_ms / 1000).toFixed(1)} s  ${relative("", file)}`,
      );
    },
  };
}
