import { createBrowserService } from "../vendors/browserService";
import type { Analytics } from "./types";

export const analytics = createBrowserService<Analytics>("Analytics", async () => {
  const { browserAnalytics } = await import("./parts/browserAnalytics");
  return browserAnalytics;
});
