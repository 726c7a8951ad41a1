import { appState } from "../../../device/appState/appState";

/** After so many milliseconds of silence, the user is told that nobody knows what has come of the bets. */
const LONGEST_SILENCE = 15_000;

/** While the app was away, it could hear nothing. */
let returnedAt = 0;
appState.onChange((state) => {
  if (state === "active") returnedAt = performance.now();
});

export type Silence = ReturnType<typeof startSilence>;

/** Measures how long the service has been silent, from the first question on. */
export function startSilence() {
  let since: number | undefined;
  return {
    /** How many milliseconds an answer may still take. */
    timeLeft() {
      since ??= performance.now();
      return Math.max(0, Math.max(since, returnedAt) + LONGEST_SILENCE - performance.now());
    },
    end() {
      since = performance.now();
    },
  };
}
