import { AppState as System } from "react-native";
import type { AppState, AppStateName } from "./types";

const toStateName = (state?: string | null): AppStateName =>
  state === "background" || state === "inactive" ? state : "active";

export const appState: AppState = {
  get: () => toStateName(System.currentState),
  onChange: (listener) => {
    const subscription = System.addEventListener("change", (state) => listener(toStateName(state)));
    return () => subscription.remove();
  },
};
