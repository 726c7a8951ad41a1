import { links } from "../../../device/links/links";
import { isWeb } from "../../../device/platform/platform";
import { handleBrazeInitialUrl } from "../../../foundation/analytics/marketing";
import { readKeptLink } from "../keptLink";

/** What a campaign's link names beside its own path. */
const campaignPath = (link: string) =>
  new URLSearchParams(link.slice(link.search(/\?|$/))).get("deep_link_value") || undefined;

const linkOfPush = () =>
  new Promise<string | undefined>(
    (resolve) => void handleBrazeInitialUrl((push) => resolve(typeof push?.url === "string" ? push.url : undefined)),
  );

/** The link that launched the app, or else that of the notification that did. */
export async function findLaunchLink() {
  const launchLink = await links.getLaunchLink();
  if (isWeb) {
    const kept = await readKeptLink();
    // The page's own address has opened its route already.
    return campaignPath(kept ?? launchLink ?? "") ?? kept ?? undefined;
  }
  return launchLink ?? (await linkOfPush());
}
