import { captureRef } from "react-native-view-shot";
import type { AppendPicture, CaptureViewShot } from "./types";

export const captureViewShot: CaptureViewShot = (view, options) => captureRef(view, options);

/** On phones a form reads the file itself. */
export const appendPicture: AppendPicture = async (form, field, picture) => {
  form.append(field, picture as unknown as Blob);
};
