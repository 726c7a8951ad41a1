import { createRecordedService } from "../vendors/recordedService";
import type { CustomerData } from "./types";

export const customerData = createRecordedService<CustomerData>("customerData");
