import { createNativeService } from "../vendors/nativeService";
import type { SupportMessenger } from "./types";

export const supportMessenger = createNativeService<SupportMessenger, "SupportMessengerModule">(
  "SupportMessengerModule",
  { addedMethods: {} },
);
