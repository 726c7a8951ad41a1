import { share, sum } from "../../foundation/money/money";
import type { WithdrawalMethod } from "./withdrawalMethods";

/** The part of a withdrawal that goes to one method. */
export type WithdrawalShare = WithdrawalMethod & { amountToReturn: number };

/**
 * Splits a withdrawal: the chosen method, which comes last, takes what is owed to it. The others take the rest, whoever is
 * owed most first, and what is owed to nobody goes to the chosen one too.
 */
export function getDistribution(methods: WithdrawalMethod[], selectedMethod: WithdrawalMethod, amount: number) {
  const others = methods
    .filter(({ payment_type_id }) => payment_type_id !== selectedMethod.payment_type_id)
    .sort((one, other) => other.closed_loop_remain - one.closed_loop_remain);
  const shares: WithdrawalShare[] = [];
  let rest = sum(amount, -selectedMethod.closed_loop_remain);
  for (const method of others) {
    if (rest <= 0) break;
    const [amountToReturn = 0, left = 0] = share(rest, [method.closed_loop_remain]);
    shares.push({ ...method, amountToReturn });
    rest = left;
  }
  return [...shares, { ...selectedMethod, amountToReturn: sum(selectedMethod.closed_loop_remain, Math.max(rest, 0)) }];
}
