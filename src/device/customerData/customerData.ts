import { createNativeService } from "../vendors/nativeService";
import type { CustomerData } from "./types";

// The last argument would add methods that the native module lacks, but it has all of them.
export const customerData = createNativeService<CustomerData, "CustomerDataModule">(
  "CustomerDataModule",
  /* overrides */ {},
);
