import { createSimulatedService } from "../vendors/simulatedService";
import type { Analytics } from "./types";

/** The preview sends nothing, it only records the calls. */
export const analytics = createSimulatedService<Analytics>("analytics");
