import { rememberedIds } from "./parts/rememberedIds";

const reported = rememberedIds("reportedPayments");

/** Runs `report` only once for each key, like "entry 123", although a payment's outcome may be shown again after a restart. */
export async function reportOnce(key: string, report: () => void) {
  const [newId] = await reported.remember([key]);
  if (newId) report();
}
