/** Fails when the system doesn't permit it, as in some browsers. */
export type CopyText = (text: string) => Promise<void>;
