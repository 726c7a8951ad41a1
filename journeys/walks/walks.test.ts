import { test } from "node:test";
import { visit } from "../preview.ts";
import { walk } from "./walk.ts";

const client = visit();

/** Others take other walks, or more of them: `SEED=7 WALKS=200 node --test journeys/walks/*.test.ts`. */
const { SEED = 7140, WALKS = 1 } = process.env;

for (let seed = Number(SEED); seed < Number(SEED) + Number(WALKS); seed += 1)
  test(`no walk breaks a rule of money or privacy: ${seed}`, { timeout: 300_000 }, async () => {
    const log: string[] = [];
    try {
      await walk(client, seed, log);
    } catch (error) {
      throw new Error(`SEED=${seed}\n${log.join("\n")}`, { cause: error });
    }
  });
