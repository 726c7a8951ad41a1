import { File } from "expo-file-system";
import { captureRef, releaseCapture } from "react-native-view-shot";
import type { AppendPicture, CaptureViewShot, ReleasePicture } from "./types";

export const captureViewShot: CaptureViewShot = (view, options) => captureRef(view, options);

export const releasePicture: ReleasePicture = releaseCapture;

export const appendPicture: AppendPicture = async (form, field, { uri, name, type }) => {
  const bytes = new Uint8Array(await new File(uri).arrayBuffer());
  // Of a file, phones' `fetch` asks no more than this, and takes no address in its place.
  form.append(field, { name, type, bytes: async () => bytes } as Blob & { name: string });
};
