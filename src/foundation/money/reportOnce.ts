import { rememberedIds } from "./parts/rememberedIds";

const reported = rememberedIds("reportedPayments");

/**
 * Runs `report` only once per payment, for example to report a purchase, although its outcome may be shown again after a restart.
 * `transaction` identifies the payment's result, beginning with its kind.
 */
export async function reportOnce(transaction: string, report: () => void) {
  const [newId] = await reported.remember([transaction]);
  if (newId) report();
}
