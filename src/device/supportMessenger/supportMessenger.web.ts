import { createAbsentService } from "../vendors/absentService";
import type { SupportMessenger } from "./types";

export const supportMessenger = createAbsentService<SupportMessenger>("SupportMessenger");
