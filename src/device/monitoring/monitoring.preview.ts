import { createSimulatedService } from "../vendors/simulatedService";
import type { Monitoring } from "./types";

/** The preview sends nothing, it only records the calls. */
export const monitoring = createSimulatedService<Monitoring>("monitoring");
