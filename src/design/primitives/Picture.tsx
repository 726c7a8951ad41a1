import { Image } from "expo-image";
import type { PictureProps } from "./picture.types";

/** A picture from an address. In a reused row it never shows the one before. */
export const Picture = ({ source, alt, width, height, fit = "contain", onLoad, onError }: PictureProps) => (
  <Image
    source={source}
    alt={alt}
    accessible={Boolean(alt)}
    recyclingKey={source}
    style={{ width, height }}
    contentFit={fit}
    onLoad={onLoad}
    onError={onError}
  />
);
