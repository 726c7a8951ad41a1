import NativeShare, { Social as NativeSocial } from "react-native-share";
import type { ShareModule, ShareSingleOptions } from "./types";

const targets = { sms: NativeSocial.Sms, instagram: NativeSocial.Instagram } satisfies Record<
  ShareSingleOptions["social"],
  NativeSocial
>;

export const Share: ShareModule = {
  hasSheet: true,
  async open(options) {
    await NativeShare.open(options);
  },
  async shareSingle({ social, ...options }) {
    await NativeShare.shareSingle({ ...options, social: targets[social] });
  },
  isPackageInstalled: (packageName) => NativeShare.isPackageInstalled(packageName),
};
