import { AppState as System } from "react-native";
import type { AppState, AppStateName } from "./types";

const named = (state?: string | null): AppStateName =>
  state === "background" || state === "inactive" ? state : "active";

export const appState: AppState = {
  get: () => named(System.currentState),
  onChange: (listener) => {
    const subscription = System.addEventListener("change", (state) => listener(named(state)));
    return () => subscription.remove();
  },
};
