/** Asks the system to ask for a rating in the app's store. It decides whether it does; browsers have no store. */
export type RequestStoreReview = () => Promise<void>;
