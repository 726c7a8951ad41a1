import { phone } from "../simulatedPhone/phone";
import type { AppState } from "./types";

export const appState: AppState = {
  get: () => phone.get().appState,
  onChange: (listener) => {
    let previous = phone.get().appState;
    return phone.onChange(({ appState }) => {
      if (appState === previous) return;
      previous = appState;
      listener(appState);
    });
  },
};
