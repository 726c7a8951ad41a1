import { isWeb } from "../../device/platform/platform";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { findWayIn } from "./findWayIn";
import { fetchScreen, guessNextScreen } from "./nextScreen";

/** Phones find the state anew at every start. */
function getStoredChoice() {
  const { jurisdiction, jurisdictionSource } = useJurisdictionStore.getState();
  return isWeb && jurisdictionSource === "manual" ? jurisdiction : undefined;
}

/**
 * Leads into the app: one run at a time, and only as long as nobody stops it. `onAnswer` hears whether a run has come to
 * an end without anybody answering.
 */
export function createBootstrap(onAnswer: (isMissing: boolean) => void) {
  let chosenState = getStoredChoice();
  let running: { isRepeated: boolean } | undefined;

  async function start() {
    if (running) {
      // Answering the system's question for the location counts as a return to the app.
      running.isRepeated = true;
      return;
    }
    const run = { isRepeated: false };
    running = run;
    onAnswer(false);
    const nextScreen = fetchScreen(guessNextScreen());
    const wayIn = await findWayIn({
      chosenState,
      onSelectUsState: (state) => {
        chosenState = state;
      },
      isWanted: () => running === run,
    });
    if (wayIn) await (wayIn.screen ? fetchScreen(wayIn.screen) : nextScreen);
    if (running !== run) return;
    running = undefined;
    if (wayIn) wayIn.open();
    // The system cuts the connections of an app that was in the background.
    else if (run.isRepeated) await start();
    else onAnswer(true);
  }

  return {
    start: () => void start(),
    stop() {
      running = undefined;
    },
  };
}
