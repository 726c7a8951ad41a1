import type { FindNativeModule, ListenToNativeModule } from "./types";

// Browsers have no native modules.
export const findNativeModule: FindNativeModule = () => null;
export const listenToNativeModule: ListenToNativeModule = () => () => {};
