import { read, remove, save } from "../../foundation/storage/storage";
import { useLinkingStore } from "./linkingStore";

/** A browser leaves the page for the sign-in, so the link that waits for it is stored meanwhile. */
const KEY = "webPendingLink";

export async function keepLinkOverSignIn() {
  const { pendingLink, pendingUserLink } = useLinkingStore.getState();
  const link = pendingLink ?? pendingUserLink;
  if (link) await save(KEY, link);
}

export const readKeptLink = () => read<string>(KEY);
export const forgetKeptLink = () => void remove(KEY);
