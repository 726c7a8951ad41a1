import { rememberedIds } from "./parts/rememberedIds";

const reported = rememberedIds("reportedPayments");

/**
 * Runs what follows once from a payment, as the report of a purchase: its outcome may be shown again, also after a restart.
 * `effect` names what has come of it, beginning with its kind.
 */
export async function reportOnce(effect: string, report: () => void) {
  const [isNew] = await reported.remember([effect]);
  if (isNew) report();
}
