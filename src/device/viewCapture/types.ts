import type { ComponentRef, RefObject } from "react";
import type { View } from "react-native";

export type CaptureOptions = {
  format: "png" | "jpg";
  /** From 0 to 1, for "jpg". */
  quality?: number;
  /** Whether a scroll view's whole content is captured, not only its visible part. */
  snapshotContentContainer?: boolean;
};

/** Captures a view that is on screen as a picture, and returns the picture's URI. */
export type CaptureViewShot = (
  view: RefObject<ComponentRef<typeof View> | null>,
  options: CaptureOptions,
) => Promise<string>;

/** Deletes a captured picture from the device. */
export type ReleasePicture = (uri: string) => void;

type Picture = { uri: string; name: string; type: string };

/** Adds a picture to a form under the name `field`. */
export type AppendPicture = (form: FormData, field: string, picture: Picture) => Promise<void>;
