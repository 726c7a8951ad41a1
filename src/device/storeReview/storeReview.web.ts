import type { RequestStoreReview } from "./types";

/** Only phones have a dialog for rating the app. */
export const requestStoreReview: RequestStoreReview = async () => {};
