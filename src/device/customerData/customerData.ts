import { createNativeService } from "../vendors/nativeService";
import type { CustomerData } from "./types";

export const customerData = createNativeService<CustomerData, "CustomerDataModule">("CustomerDataModule", {
  addedMethods: {},
});
