import { useState } from "react";
import { useAlerts } from "../design/sheets/useAlerts";
import { copyText } from "../device/clipboard/clipboard";
import { t } from "../foundation/texts/texts";

/** Copies a link. A toast says whether that worked, because browsers may refuse it. */
export function useCopyLink(link: string, message = "Link copied") {
  const { showToast } = useAlerts();
  const [isCopied, setIsCopied] = useState(false);
  async function copyLink() {
    try {
      await copyText(link);
      setIsCopied(true);
      showToast({ message, toastType: "success" });
    } catch {
      showToast({ message: t("simple_error_message"), toastType: "warning" });
    }
  }
  return { isCopied, copyLink };
}
