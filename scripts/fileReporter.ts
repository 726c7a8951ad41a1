import { Transform } from "node:stream";

export type FinishedFile = { file: string; duration_ms: number };

/** A reporter for Node's test runner that sends each finished file to the process that has started the tests. */
export default new Transform({
  writableObjectMode: true,
  transform({ type, data }, _encoding, done) {
    // The last summary is about all files, and names none.
    if (type === "test:summary" && data.file) process.send?.(data satisfies FinishedFile);
    done();
  },
});
