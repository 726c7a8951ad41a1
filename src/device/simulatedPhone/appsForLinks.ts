import { otherApps } from "../share/otherApps.ts";

// Which links a phone opens in other apps, and of which it tells.

type Phone = { isAndroid: boolean; otherApps: "installed" | "missing" };

const schemeOf = (address: string) => address.replace(/:.*/s, "").toLowerCase();
/** Every phone has apps for these. */
const usualSchemes = ["http", "https", "tel", "sms", "mailto"];
/** Android's apps for the others weren't declared. */
const toldByAndroid = ["http", "https", "sms"];

const isDeclared = (scheme: string) => Object.values(otherApps).some((app) => app.scheme === scheme);

/** An app opens whether it was declared or not. */
export function demandApp(phone: Phone, address: string) {
  if (phone.otherApps === "missing" && !usualSchemes.includes(schemeOf(address)))
    throw new Error(`No app opens ${address}`);
}

export function tellsOfApp(phone: Phone, address: string) {
  const scheme = schemeOf(address);
  if ((phone.isAndroid ? toldByAndroid : usualSchemes).includes(scheme)) return true;
  if (!phone.isAndroid && !isDeclared(scheme)) throw new Error(`LSApplicationQueriesSchemes lacks ${scheme}`);
  return phone.otherApps === "installed" && isDeclared(scheme);
}

export const tellsOfPackage = (phone: Pick<Phone, "otherApps">, name: string) =>
  phone.otherApps === "installed" && Object.values(otherApps).some(({ packageName }) => packageName === name);
