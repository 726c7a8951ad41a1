import type { ReactNode } from "react";
import { CopiedIcon, CopyLinkIcon } from "../../../design/icons/shareIcons";
import { useAlerts } from "../../../design/sheets/useAlerts";
import { designSystem } from "../../../design/tokens/designSystem";
import { Share } from "../../../device/share/share";
import { Social } from "../../../device/share/types";
import { useTranslation } from "../../../foundation/texts/texts";
import { shareOnSocial } from "../../../frame/shareOnSocial";
import { useCopyLink } from "../../../frame/useCopyLink";
import { InstagramIcon, MessagesIcon, MessengerLogo, ShareImageIcon, XLogo } from "./icons";

const { colors, shareGradients } = designSystem;

type TargetName = "copy_link" | "share_image" | "messages" | "instagram" | "x" | "facebook";

export type ShareTarget = {
  name: TargetName;
  background: string | { colors: readonly string[]; positions?: readonly number[]; angle?: number };
  icon: ReactNode;
  share: () => Promise<unknown>;
};

/** Returns the ways to share a link and its picture, in display order. */
export function useShareTargets({ link = "", imageUri }: { link?: string; imageUri: string }): ShareTarget[] {
  const { t } = useTranslation("pickem_share_entry_modal");
  const { showToast } = useAlerts();
  const { isCopied, copyLink } = useCopyLink(link);
  const message = t("share_message", { url: link });
  const openApp = (platform: "instagram" | "twitter" | "facebook") => () =>
    shareOnSocial({ platform, url: link, message, cannotOpenAppMessage: t("cannot_open_app"), showToast });

  async function shareImage() {
    try {
      await Share.open({ url: imageUri, failOnCancel: false });
    } catch {
      showToast({ message: t("cannot_open_app"), toastType: "warning" });
    }
  }
  return [
    {
      name: "copy_link",
      background: colors.gray5,
      icon: isCopied ? <CopiedIcon /> : <CopyLinkIcon />,
      share: copyLink,
    },
    { name: "share_image", background: colors.gray5, icon: <ShareImageIcon />, share: shareImage },
    {
      name: "messages",
      background: { colors: shareGradients.whatsapp }, // text messages have the same green
      icon: <MessagesIcon />,
      share: () => Share.shareSingle({ social: Social.Sms, recipient: "", message }),
    },
    {
      name: "instagram",
      background: { colors: shareGradients.instagram, positions: [0.169, 0.5622, 0.8612], angle: 134 },
      icon: <InstagramIcon />,
      share: openApp("instagram"),
    },
    { name: "x", background: colors.xTwitter, icon: <XLogo />, share: openApp("twitter") },
    // This opens Facebook's Messenger.
    { name: "facebook", background: colors.white, icon: <MessengerLogo />, share: openApp("facebook") },
  ];
}
