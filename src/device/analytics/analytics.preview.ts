import { createSimulatedService } from "../vendors/simulatedService";
import type { Analytics } from "./types";

export const analytics = createSimulatedService<Analytics>("analytics");
