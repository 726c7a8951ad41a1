import { requestReview } from "expo-store-review";
import type { RequestStoreReview } from "./types";

export const requestStoreReview: RequestStoreReview = () => requestReview();
