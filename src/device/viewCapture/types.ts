import type { ComponentRef, RefObject } from "react";
import type { View } from "react-native";

export type CaptureOptions = {
  format: "png" | "jpg";
  /** From 0 to 1, for "jpg". */
  quality?: number;
  /** Whether a scroll view is captured with all that it could show. */
  snapshotContentContainer?: boolean;
};

/** Draws a view that is on screen into a picture, and gives its address. */
export type CaptureViewShot = (
  view: RefObject<ComponentRef<typeof View> | null>,
  options: CaptureOptions,
) => Promise<string>;

/** Takes a captured picture off the device. */
export type ReleasePicture = (uri: string) => void;

/** A picture's address, and what the receiver is told of it. */
export type Picture = { uri: string; name: string; type: string };

/** Adds a picture to a form, as the part `field`. */
export type AppendPicture = (form: FormData, field: string, picture: Picture) => Promise<void>;
