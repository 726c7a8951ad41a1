import { createAbsentService } from "../vendors/absentService";
import type { Analytics } from "./types";

export const analytics = createAbsentService<Analytics>("Analytics");
