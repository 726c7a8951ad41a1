import type { RequestStoreReview } from "./types";

export const requestStoreReview: RequestStoreReview = async () => {};
