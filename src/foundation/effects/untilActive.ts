import { appState } from "../../device/appState/appState";

/** Waits until the app is in the foreground, where its user can read what it shows. */
export const untilActive = () =>
  new Promise<void>((resolve) => {
    if (appState.get() === "active") return resolve();
    const stop = appState.onChange((state) => {
      if (state !== "active") return;
      stop();
      resolve();
    });
  });
