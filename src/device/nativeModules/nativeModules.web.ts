import type { FindNativeModule, ListenToNativeModule } from "./types";

export const findNativeModule: FindNativeModule = () => null;
export const listenToNativeModule: ListenToNativeModule = () => () => {};
