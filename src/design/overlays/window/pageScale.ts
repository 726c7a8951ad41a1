import type { PageScale } from "./types";

/** Phones scale a page by its own viewport. */
export const pageScale: PageScale = () => undefined;
