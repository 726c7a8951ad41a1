import { createAbsentService } from "../vendors/browserService";
import type { Attribution } from "./types";

export const attribution = createAbsentService<Attribution>("Attribution", { onDeepLink: () => () => {} });
