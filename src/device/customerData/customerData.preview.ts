import { createRecordedService } from "../vendors/recordedService";
import type { CustomerData } from "./types";

/** The preview sends nothing, it only records the calls. */
export const customerData = createRecordedService<CustomerData>("customerData");
