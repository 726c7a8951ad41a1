import { createSimulatedService } from "../vendors/simulatedService";
import type { CustomerData } from "./types";

/** The preview sends nothing, it only records the calls. */
export const customerData = createSimulatedService<CustomerData>("customerData");
