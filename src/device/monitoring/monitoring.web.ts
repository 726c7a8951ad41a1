import { createBrowserService } from "../vendors/browserService";
import type { Monitoring } from "./types";

export const monitoring = createBrowserService<Monitoring>("Monitoring", async () => {
  const { browserMonitoring } = await import("./parts/browserMonitoring");
  return browserMonitoring;
});
