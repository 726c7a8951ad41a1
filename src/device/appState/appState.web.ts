import type { AppState } from "./types";

const get = () => (document.visibilityState === "hidden" ? "background" : "active");

export const appState: AppState = {
  get,
  onChange: (listener) => {
    const onVisibilityChange = () => listener(get());
    document.addEventListener("visibilitychange", onVisibilityChange);
    return () => document.removeEventListener("visibilitychange", onVisibilityChange);
  },
};
