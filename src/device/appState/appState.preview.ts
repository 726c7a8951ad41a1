import { phone } from "../simulatedPhone/phone";
import type { AppState } from "./types";

export const appState: AppState = {
  get: () => phone.get().appState,
  onChange: (listener) => {
    let known = phone.get().appState;
    return phone.onChange(({ appState }) => {
      if (appState === known) return;
      known = appState;
      listener(appState);
    });
  },
};
