import type { Alerts } from "../design/sheets/useAlerts";
import { links } from "../device/links/links";
import { isIos } from "../device/platform/platform";
import { sharingApps } from "../device/platform/sharingApps";
import { Share } from "../device/share/share";
import { Social } from "../device/share/types";

type Shared = { message: string; url: string };

type AppName = keyof typeof sharingApps;

const openApp: Record<AppName, (shared: Shared) => Promise<void>> = {
  instagram: ({ message }) => Share.shareSingle({ social: Social.Instagram, type: "text/*", message }),
  twitter: ({ message }) => links.open(`twitter://post?message=${encodeURIComponent(message)}`),
  facebook: ({ url }) => links.open(`fb-messenger://share?link=${encodeURIComponent(url)}`),
};

async function isInstalled(name: AppName) {
  const { packageName, scheme } = sharingApps[name];
  return isIos ? links.canOpen(`${scheme}://`) : (await Share.isPackageInstalled(packageName)).isInstalled;
}

type Options = Partial<Shared> & {
  platform: AppName;
  cannotOpenAppMessage: string;
  showToast: Alerts["showToast"];
};

/** Shares a text or a link with another app. A toast tells the user if the app isn't installed or doesn't open. */
export async function shareOnSocial({ platform, message = "", url = "", cannotOpenAppMessage, showToast }: Options) {
  const showFailure = () => showToast({ message: cannotOpenAppMessage, toastType: "warning" });
  if (!(await isInstalled(platform))) return showFailure();
  try {
    await openApp[platform]({ message, url });
  } catch {
    showFailure();
  }
}
