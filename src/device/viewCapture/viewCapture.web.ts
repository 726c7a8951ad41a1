import type { AppendPicture, CaptureViewShot, ReleasePicture } from "./types";

export const captureViewShot: CaptureViewShot = async (view, { format, quality }) => {
  const element = view.current as unknown as HTMLElement | null;
  if (!element) throw new Error("The view isn't on screen");
  const { domToJpeg, domToPng } = await import("modern-screenshot");
  const scale = window.devicePixelRatio;
  return format === "jpg" ? domToJpeg(element, { quality, scale }) : domToPng(element, { scale });
};

/** In browsers the URI contains the picture. */
export const releasePicture: ReleasePicture = () => {};

export const appendPicture: AppendPicture = async (form, field, { uri, name, type }) => {
  const picture = await (await fetch(uri)).arrayBuffer();
  form.append(field, new Blob([picture], { type }), name);
};
