import { whenReconnected } from "../../foundation/effects/onReconnect";
import type { PictureProps } from "./picture.types";

/** The browser's own element: it keeps pictures itself, and a list of them costs little. */
export const Picture = ({ source, alt = "", width, height, fit = "contain", onLoad, onError }: PictureProps) =>
  source ? (
    <img
      // An element that is given another address shows the old picture until the new one is there.
      key={source}
      src={source}
      alt={alt}
      draggable={false}
      style={{ display: "block", flexShrink: 0, width, height, objectFit: fit }}
      onLoad={onLoad}
      onError={({ currentTarget: picture }) => {
        // As on phones, a lost picture leaves its room empty. Browsers would draw a mark of their own there.
        picture.style.opacity = "0";
        whenReconnected(() => {
          picture.style.opacity = "";
          picture.src = source;
        });
        onError?.();
      }}
    />
  ) : null;
