import type { AppState } from "./types";

const get = () => (document.visibilityState === "hidden" ? "background" : "active");

export const appState: AppState = {
  get,
  onChange: (listener) => {
    const hear = () => listener(get());
    document.addEventListener("visibilitychange", hear);
    return () => document.removeEventListener("visibilitychange", hear);
  },
};
