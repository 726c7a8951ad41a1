import { File } from "expo-file-system";
import { captureRef, releaseCapture } from "react-native-view-shot";
import type { AppendPicture, CaptureViewShot, ReleasePicture } from "./types";

export const captureViewShot: CaptureViewShot = (view, options) => captureRef(view, options);

export const releasePicture: ReleasePicture = releaseCapture;

export const appendPicture: AppendPicture = async (form, field, { uri, name, type }) => {
  const bytes = new Uint8Array(await new File(uri).arrayBuffer());
  // The phones' `fetch` needs only these properties of a file. It doesn't accept a URI.
  form.append(field, { name, type, bytes: async () => bytes } as Blob & { name: string });
};
