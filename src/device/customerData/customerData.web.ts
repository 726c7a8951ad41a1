import { createAbsentService } from "../vendors/absentService";
import type { CustomerData } from "./types";

export const customerData = createAbsentService<CustomerData>("CustomerData");
