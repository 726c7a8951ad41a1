/*
 * Shares from a browser: `open` uses the Web Share API, and `shareSingle` can only hand a text
 * message to an `sms:` address.
 */
import type { ShareModule } from "./types";

/**
 * `navigator.share` rejects with an "AbortError" when the user dismisses the sheet.
 */
const isCancelled = (error: unknown) => error instanceof DOMException && error.name === "AbortError";

/** Shares a captured picture as a file, and a page by its address. */
async function toShareData(url: string | undefined): Promise<ShareData> {
  if (!url || !/^(data|blob):/.test(url)) return { url };
  // `fetch` also reads `data:` and `blob:` URLs. A picture of type "image/png" becomes the file
  // "share.png".
  const picture = await (await fetch(url)).blob();
  return { files: [new File([picture], `share.${picture.type.split("/")[1]}`, { type: picture.type })] };
}

export const Share: ShareModule = {
  hasSheet: "share" in navigator,
  async open({ title, message, url, failOnCancel = true }) {
    if (!Share.hasSheet) throw new Error("This browser can't share");
    try {
      await navigator.share({ title, text: message, ...(await toShareData(url)) });
    } catch (error) {
      // Only a dismissal with `failOnCancel: false` counts as success; a picture that can't be
      // read still fails.
      if (failOnCancel || !isCancelled(error)) throw error;
    }
  },
  async shareSingle({ social, message, recipient = "" }) {
    if (social !== "sms") throw new Error("A browser can't share into this app");
    // Encoding keeps the text in one parameter: "Hi & bye" becomes "Hi%20%26%20bye". The promise
    // resolves without telling whether the message was sent.
    location.assign(`sms:${encodeURIComponent(recipient)}?&body=${encodeURIComponent(message)}`);
  },
  isPackageInstalled: async () => ({ isInstalled: false }),
};
