import { sharingApps } from "../platform/sharingApps.ts";

type Phone = { isAndroid: boolean; otherApps: "installed" | "missing" };

const schemeOf = (address: string) => address.replace(/:.*/s, "").toLowerCase();
/** Every phone has apps for these schemes. */
const usualSchemes = ["http", "https", "tel", "sms", "mailto"];
/**
 * Android hides other apps from an app unless its manifest declares them. Ours declares the apps for these schemes, and those in
 * `sharingApps`.
 */
const visibleOnAndroid = ["http", "https", "sms"];

const isOtherApp = (scheme: string) => Object.values(sharingApps).some((app) => app.scheme === scheme);

/** Throws if no app opens the address. Unlike `canOpenApp`, it also knows apps that ours doesn't declare. */
export function requireAppFor(phone: Phone, address: string) {
  if (phone.otherApps === "missing" && !usualSchemes.includes(schemeOf(address)))
    throw new Error(`No app opens ${address}`);
}

/** Behaves like the system's `canOpenURL`. */
export function canOpenApp(phone: Phone, address: string) {
  const scheme = schemeOf(address);
  if ((phone.isAndroid ? visibleOnAndroid : usualSchemes).includes(scheme)) return true;
  if (!phone.isAndroid && !isOtherApp(scheme)) throw new Error(`LSApplicationQueriesSchemes lacks ${scheme}`);
  return phone.otherApps === "installed" && isOtherApp(scheme);
}

export const hasPackage = (phone: Pick<Phone, "otherApps">, name: string) =>
  phone.otherApps === "installed" && Object.values(sharingApps).some(({ packageName }) => packageName === name);
