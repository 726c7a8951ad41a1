import type { ChooseRoot } from "./types";

export const chooseRoot: ChooseRoot = (App) => App;
