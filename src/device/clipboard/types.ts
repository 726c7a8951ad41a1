/** Fails when the system refuses, as browsers may. */
export type CopyText = (text: string) => Promise<void>;
