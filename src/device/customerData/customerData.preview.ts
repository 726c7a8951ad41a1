import { createSimulatedService } from "../vendors/simulatedService";
import type { CustomerData } from "./types";

export const customerData = createSimulatedService<CustomerData>("customerData");
