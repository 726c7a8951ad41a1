import { isWeb } from "../../../device/platform/platform";
import { appLinks } from "../../../foundation/appLinks";
import { logger } from "../../../foundation/logging/logger";
import { user } from "../../../session/user/user";
import { isSocialShareLink } from "../isSocialShareLink";
import { forgetKeptLink } from "../keptLink";
import { useLinkingStore } from "../linkingStore";
import { loggedLink, pathOfLink } from "../linkPath";
import { needsSignIn } from "../needsSignIn";
import { isOneLink } from "../oneLink";
import { findLaunchLink } from "./launchLink";

/** Who takes links. Each takes the one that launched the app once. */
export type LinkSource = "default" | "OneLink-AppsFlyer" | "fantasy-entry-import" | "PayByBank";

/** A shared entry's link waits for the source that imports it; any other is the first one's. */
const isTakenBy = (source: LinkSource, link: string) => !isSocialShareLink(link) || source === "fantasy-entry-import";

/** Whether it leads to the sign-in alone, which a signed-in user doesn't need. One with a code ends a sign-in. */
const isIdleSignIn = (path: string) =>
  /^(?:auth|login)\b/.test(path) && !path.includes("code=") && !user.sessionHasExpired();

function follow(link: string) {
  const path = pathOfLink(link);
  if (path === "" || (path && isIdleSignIn(path))) return;
  try {
    if (path === undefined) throw new Error("The link leads elsewhere");
    appLinks.follow(`/${path}`);
  } catch (error) {
    logger.info("[Linking]", "Error linking to ", loggedLink(path ?? link), error);
  }
}

/** Opens the link that launched the app, if this source hasn't yet, and then one that was kept since. */
export async function openWaitingLinks(source: LinkSource, take: (link: string) => void, isWanted: () => boolean) {
  if (needsSignIn()) return;
  const store = useLinkingStore.getState();
  const launchLink = store.initialLinkHandledSources.includes(source) ? undefined : await findLaunchLink();
  if (!isWanted()) return;

  const {
    initialLinkHandledSources: handled,
    pendingLink: linkForAnyone,
    pendingUserLink,
  } = useLinkingStore.getState();
  const pendingLink = linkForAnyone ?? (user.guest ? undefined : pendingUserLink);
  if (launchLink ?? pendingLink) {
    logger.info("[Linking]", "Incoming link", loggedLink(launchLink), loggedLink(pendingLink));
  }
  const open = (link: string, isFirst: boolean) => {
    if (isSocialShareLink(link) || isOneLink(link)) {
      take(link);
      store.setInitialLink(link);
    } else if (isFirst) follow(link);
  };
  if (launchLink && !handled.includes(source)) {
    store.setInitialLinkDelivered(source);
    if (isWeb && isTakenBy(source, launchLink)) forgetKeptLink();
    // Every other source comes later, when the route would open again over whatever the user does by then.
    open(launchLink, handled.length === 0);
  }
  if (pendingLink && isTakenBy(source, pendingLink)) {
    useLinkingStore.setState({ pendingLink: undefined, pendingUserLink: user.guest ? pendingUserLink : undefined });
    open(pendingLink, true);
  }
}
