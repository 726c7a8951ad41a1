import { record } from "../recorder/recorder";
import type { RequestStoreReview } from "./types";

export const requestStoreReview: RequestStoreReview = async () => record("storeReview", "requestStoreReview");
