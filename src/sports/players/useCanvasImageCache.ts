import { useEffect, useEffectEvent, useState } from "react";
import { logger } from "../../foundation/logging/logger";
import { loadPicture } from "./photo/loadPicture";
import { addResizeParamToURL } from "./playerPicture";

type Props = {
  url: string | null | undefined;
  /** Called when a photo has loaded over the network, but not when it was cached. */
  onLoad?: () => void;
  onError?: (error: Error) => void;
};

const MAX_PHOTOS = 50;
const TIMEOUT = 30_000;

/** The URL that each photo was last loaded from, by its original URL: that of the scaled copy, or the same. */
const sources = new Map<string, string>();

const getCachedSource = (url: Props["url"]) => (url ? sources.get(url) : undefined);

async function loadWithTimeout(source: string) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeout = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error("No response in time")), TIMEOUT);
  });
  try {
    await Promise.race([loadPicture(source), timeout]);
  } finally {
    clearTimeout(timer);
  }
}

/** Tries the scaled copy first, then the original photo. */
async function load(url: string) {
  for (const source of [addResizeParamToURL(url), url]) {
    try {
      await loadWithTimeout(source);
      if (sources.size > MAX_PHOTOS) sources.clear();
      sources.set(url, source);
      return source;
    } catch (error) {
      logger.debug("[Resize]", source, error);
    }
  }
  throw new Error(`Error loading image - ${url}`);
}

/** Returns the URL of a photo that can be drawn at once. Undefined until it has loaded. */
export function useCanvasImageCache({ url, onLoad, onError }: Props) {
  const [photo, setPhoto] = useState(() => ({ url, source: getCachedSource(url) }));
  // A reused row must not show the previous player.
  if (photo.url !== url) setPhoto({ url, source: getCachedSource(url) });
  const isMissing = !photo.source;

  const handleLoad = useEffectEvent(() => onLoad?.());
  const handleError = useEffectEvent((error: Error) => onError?.(error));

  useEffect(() => {
    if (!url || !isMissing) return;
    let isShown = true;
    load(url).then(
      (source) => {
        if (!isShown) return;
        setPhoto({ url, source });
        handleLoad();
      },
      (error: Error) => isShown && handleError(error),
    );
    return () => {
      isShown = false;
    };
  }, [url, isMissing]);

  return photo.source;
}
