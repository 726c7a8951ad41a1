import type { PageScale } from "./types";

/** A framed page has no viewport to scale. So the frame is drawn larger or smaller, and shrunk or blown up to fit. */
export const pageScale: PageScale = (scale) => ({
  position: "absolute",
  width: `${100 / scale}%`,
  height: `${100 / scale}%`,
  transform: [{ scale }],
  transformOrigin: "top left",
});
