import { rememberedIds } from "./rememberedIds";

/** What the user has acknowledged: it never counts again as the outcome of another payment. */
export const acknowledgedEffects = rememberedIds("toldPayments"); // stored on devices, so it keeps its name
