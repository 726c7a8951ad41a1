import { useEffect, useEffectEvent, useState } from "react";
import { logger } from "../../foundation/logging/logger";
import { loadPicture } from "./photo/loadPicture";
import { addResizeParamToURL } from "./playerPicture";

type Props = {
  url: string | null | undefined;
  /** Told when a photo came over the network, not when it was known. */
  onLoad?: () => void;
  onError?: (error: Error) => void;
};

const MOST_PHOTOS = 50;
const LONGEST_WAIT = 30_000;

/** Where each photo was last loaded from, by its own address. */
const sources = new Map<string, string>();

function recall(url: Props["url"]) {
  if (!url) return;
  if (sources.size > MOST_PHOTOS) sources.clear();
  return sources.get(url);
}

async function loadInTime(source: string) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const limit = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error("No answer in time")), LONGEST_WAIT);
  });
  try {
    await Promise.race([loadPicture(source), limit]);
  } finally {
    clearTimeout(timer);
  }
}

/** Tries the small copy first, then the photo itself. */
async function load(url: string) {
  for (const source of [addResizeParamToURL(url), url]) {
    try {
      await loadInTime(source);
      sources.set(url, source);
      return source;
    } catch (error) {
      logger.debug("[Resize]", source, error);
    }
  }
  throw new Error(`Error loading image - ${url}`);
}

/** The address that a photo can be drawn from at once; nothing until it has loaded. */
export function useCanvasImageCache({ url, onLoad, onError }: Props) {
  const [photo, setPhoto] = useState(() => ({ url, source: recall(url) }));
  // A reused row never shows the player before.
  if (photo.url !== url) setPhoto({ url, source: recall(url) });
  const isMissing = !photo.source;

  const tellLoaded = useEffectEvent(() => onLoad?.());
  const tellFailed = useEffectEvent((error: Error) => onError?.(error));

  useEffect(() => {
    if (!url || !isMissing) return;
    let isShown = true;
    load(url).then(
      (source) => {
        if (!isShown) return;
        setPhoto({ url, source });
        tellLoaded();
      },
      (error: Error) => isShown && tellFailed(error),
    );
    return () => {
      isShown = false;
    };
  }, [url, isMissing]);

  return photo.source;
}
