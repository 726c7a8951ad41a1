import { onceBackOnline } from "../../foundation/effects/scheduling";
import type { PictureProps } from "./picture.types";

/** A plain `img`, because lists of them render fast. */
export const Picture = ({ source, alt = "", width, height, fit = "contain", onLoad, onError }: PictureProps) =>
  source ? (
    <img
      // Without a key, a changed `src` would show the old picture until the new one has loaded.
      key={source}
      src={source}
      alt={alt}
      draggable={false}
      style={{ display: "block", flexShrink: 0, width, height, objectFit: fit }}
      onLoad={onLoad}
      onError={({ currentTarget: picture }) => {
        // As on phones, a missing picture leaves its space empty.
        picture.style.opacity = "0";
        onceBackOnline(() => {
          picture.style.opacity = "";
          picture.src = source;
        });
        onError?.();
      }}
    />
  ) : null;
