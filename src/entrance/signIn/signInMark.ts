import type { Sender } from "./signInMark.types";

/** A phone shows the identity server's page itself, and takes no code from elsewhere. */
export const markSignIn = (address: string, _isRepeated: boolean) => address;
export const readMark = (_mark?: string): Sender => "own";
