import { fillIn } from "../foundation/fillIn";
import { tellers } from "../foundation/money/telling";

export function registerPicks() {
  fillIn(tellers, {
    entry: async (wishes) => (await import("./submission/placing/submission")).entryTeller(wishes),
  });
}
