import { read, remove, save } from "../../foundation/storage/storage";

/** A browser leaves the page for the sign-in, so the link that has to wait for it is stored. Phones keep theirs in memory. */
const KEY = "webPendingLink";

export const keepLinkOverSignIn = (path: string) => void save(KEY, path);
export const readKeptLink = () => read<string>(KEY);
export const forgetKeptLink = () => void remove(KEY);
