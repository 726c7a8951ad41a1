import type { Alerts } from "../design/sheets/useAlerts";
import { links } from "../device/links/links";
import { isIos } from "../device/platform/platform";
import { Share } from "../device/share/share";
import { Social } from "../device/share/types";

type Shared = { message: string; url: string };

type App = { packageName: string; scheme: string; open: (shared: Shared) => Promise<void> };

const apps = {
  instagram: {
    packageName: "com.instagram.android",
    scheme: "instagram://",
    open: ({ message }) => Share.shareSingle({ social: Social.Instagram, type: "text/*", message }),
  },
  twitter: {
    packageName: "com.twitter.android",
    scheme: "twitter://",
    open: ({ message }) => links.open(`twitter://post?message=${encodeURIComponent(message)}`),
  },
  facebook: {
    packageName: "com.facebook.orca",
    scheme: "fb-messenger://",
    open: ({ url }) => links.open(`fb-messenger://share?link=${encodeURIComponent(url)}`),
  },
} satisfies Record<string, App>;

const isInstalled = async ({ packageName, scheme }: App) =>
  isIos ? links.canOpen(scheme) : (await Share.isPackageInstalled(packageName)).isInstalled;

type Options = Partial<Shared> & {
  platform: keyof typeof apps;
  cannotOpenAppMessage: string;
  showToast: Alerts["showToast"];
};

/** Hands a text or a link to another app. Says so when the app isn't there or doesn't open. */
export async function shareOnSocial({ platform, message = "", url = "", cannotOpenAppMessage, showToast }: Options) {
  const app = apps[platform];
  const isThere = await isInstalled(app);
  try {
    if (!isThere) throw new Error(`${platform} isn't installed`);
    await app.open({ message, url });
  } catch {
    showToast({ message: cannotOpenAppMessage, toastType: "warning" });
  }
}
