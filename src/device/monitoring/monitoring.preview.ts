import { createSimulatedService } from "../vendors/simulatedService";
import type { Monitoring } from "./types";

export const monitoring = createSimulatedService<Monitoring>("monitoring");
