import { logger } from "../logging/logger";

type Follow = () => () => void;

/** Begins to follow something once the code for it has loaded. Gives the way to stop, which also works before that. */
export function followLater(load: () => Promise<Follow>, tag: string) {
  let isWanted = true;
  let stop = () => {};
  load()
    .then((follow) => {
      if (isWanted) stop = follow();
    })
    .catch((error) => logger.warn(tag, "The code can't be loaded", error));
  return () => {
    isWanted = false;
    stop();
  };
}
