import { isWeb } from "../device/platform/platform";
import type { CaptureOptions, CaptureViewShot } from "../device/viewCapture/types";
import { captureViewShot, releasePicture } from "../device/viewCapture/viewCapture";
import { sleep } from "../foundation/effects/scheduling";
import { clearWithUser } from "../foundation/stores/userData";

/** In milliseconds. A picture that doesn't answer may hold the capture back. */
const LONGEST_WAIT = 10_000;

/** Other apps may still read them long after they were shared. */
const pictures = new Set<string>();
clearWithUser(() => {
  for (const picture of pictures) releasePicture(picture);
  pictures.clear();
});

async function capture(card: Parameters<CaptureViewShot>[0], options: CaptureOptions) {
  const picture = await captureViewShot(card, { snapshotContentContainer: false, ...options });
  // A browser's address is the picture itself.
  if (!isWeb) pictures.add(picture);
  return picture;
}

async function giveUp(): Promise<never> {
  await sleep(LONGEST_WAIT);
  throw new Error("The card can't be drawn in time");
}

/** Draws a `ShareCard` as it stands on screen into a picture, and gives its address. Fails when it can't. */
export const captureCard = (card: Parameters<CaptureViewShot>[0], options: CaptureOptions = { format: "png" }) =>
  Promise.race([capture(card, options), giveUp()]);
