import type { AppendPicture, CaptureViewShot } from "./types";

export const captureViewShot: CaptureViewShot = async (view, { format, quality }) => {
  const element = view.current as unknown as HTMLElement | null;
  if (!element) throw new Error("The view isn't on screen");
  const { domToJpeg, domToPng } = await import("modern-screenshot");
  return format === "jpg" ? domToJpeg(element, { quality }) : domToPng(element);
};

export const appendPicture: AppendPicture = async (form, field, { uri, name, type }) => {
  const picture = await (await fetch(uri)).arrayBuffer();
  form.append(field, new Blob([picture], { type }), name);
};
