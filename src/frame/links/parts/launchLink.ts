import { links } from "../../../device/links/links";
import { isWeb } from "../../../device/platform/platform";
import { handleBrazeInitialUrl } from "../../../foundation/analytics/marketing";
import { readKeptLink } from "../keptLink";

/** The address of the page has opened its own route already. A campaign's may name another path beside it. */
const campaignPath = (address: string) =>
  (address.includes("deep_link_value") && new URL(address).searchParams.get("deep_link_value")) || undefined;

const linkOfPush = () =>
  new Promise<string | undefined>(
    (resolve) => void handleBrazeInitialUrl((push) => resolve(typeof push?.url === "string" ? push.url : undefined)),
  );

/** The link that launched the app, or else that of the notification that did. */
export async function findLaunchLink() {
  const launchLink = await links.getLaunchLink();
  if (isWeb) return (await readKeptLink()) ?? campaignPath(launchLink ?? "");
  return launchLink ?? (await linkOfPush());
}
