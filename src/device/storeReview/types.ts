/** Asks the system to show its rating dialog. The system decides whether it does. Does nothing in browsers. */
export type RequestStoreReview = () => Promise<void>;
