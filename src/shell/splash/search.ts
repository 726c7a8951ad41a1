import { findWayIn, type WayIn } from "./findWayIn";
import { fetchScreen, guessNextScreen } from "./nextScreen";

export type Search = {
  /** Comes once the code of its screen is here, too. Nothing means that nobody answered. */
  wayIn: Promise<WayIn | undefined>;
  /** From now on the search changes nothing any more. */
  abandon: () => void;
};

/** Looks for the way into the app, and fetches the screen that most likely stands there. */
export function beginSearch(chosenState: string | undefined): Search {
  let isWanted = true;
  const nextScreen = fetchScreen(guessNextScreen());
  const search = async () => {
    const wayIn = await findWayIn({ chosenState, isWanted: () => isWanted });
    if (wayIn) await (wayIn.screen ? fetchScreen(wayIn.screen) : nextScreen);
    return wayIn;
  };
  return {
    wayIn: search(),
    abandon() {
      isWanted = false;
    },
  };
}
