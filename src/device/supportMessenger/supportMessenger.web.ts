import { createAbsentService } from "../vendors/browserService";
import type { SupportMessenger } from "./types";

export const supportMessenger = createAbsentService<SupportMessenger>("SupportMessenger");
