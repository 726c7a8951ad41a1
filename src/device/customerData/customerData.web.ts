import { createBrowserService } from "../vendors/browserService";
import type { CustomerData } from "./types";

export const customerData = createBrowserService<CustomerData>(
  "CustomerData",
  async () => {
    const { browserCustomerData } = await import("./parts/browserCustomerData.web");
    return browserCustomerData;
  },
  {
    // Unpublished pages may send events too, but only to the local back end.
    isForLocalPages: true,
    // The file is small, and a user who leaves the first page soon must still be identified.
    loadingDelay: 0,
  },
);
