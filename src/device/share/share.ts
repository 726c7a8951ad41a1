/*
 * Shares through `react-native-share`, translating the app's own options into the library's.
 * Failures of the library reach the caller as rejected promises.
 */
import NativeShare, { Social as NativeSocial } from "react-native-share";
import { isIos } from "../platform/platform";
import type { ShareModule, ShareSingleOptions } from "./types";

/**
 * `satisfies` makes the compiler demand a target for each `social` value.
 */
const targets = { sms: NativeSocial.Sms, instagram: NativeSocial.Instagram } satisfies Record<
  ShareSingleOptions["social"],
  NativeSocial
>;

export const Share: ShareModule = {
  hasSheet: true,
  async open(options) {
    await NativeShare.open(options);
  },
  // `recipient` and `type` pass through unchanged in `options`. On iOS, "a b&c" for Instagram
  // becomes "a%20b%26c"; for SMS it stays as it is.
  async shareSingle({ social, message, ...options }) {
    // On iOS the library puts the text into a URL without encoding it.
    const text = isIos && social === "instagram" ? encodeURIComponent(message) : message;
    await NativeShare.shareSingle({ ...options, message: text, social: targets[social] });
  },
  isPackageInstalled: (packageName) => NativeShare.isPackageInstalled(packageName),
};
