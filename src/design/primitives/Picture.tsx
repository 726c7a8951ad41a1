import { Image } from "expo-image";
import type { PictureProps } from "./picture.types";

/** The `recyclingKey` keeps a reused row from showing the previous picture. */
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
