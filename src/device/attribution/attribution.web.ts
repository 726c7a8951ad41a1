import { createAbsentService } from "../vendors/absentService";
import type { Attribution } from "./types";

export const attribution = createAbsentService<Attribution>("Attribution", { onDeepLink: () => () => {} });
