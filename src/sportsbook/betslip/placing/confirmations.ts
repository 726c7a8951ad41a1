import { clearOnSignOut } from "../../../foundation/stores/userData";
import type { SubmittedBet } from "../slip";

/** The bets of one placement, by the service's id. */
export type Placement = Readonly<Record<string, SubmittedBet>>;

type Decision = Pick<SubmittedBet, "status" | "globalId">;

/**
 * The service's decisions, by its ids of the bets. They are kept because a message may arrive before the response with the bet's
 * id.
 */
const decisions = new Map<string, Decision>();
const subscribers = new Set<() => void>();
clearOnSignOut(() => decisions.clear());

export function receiveDecision(producerId: string, decision: Decision) {
  decisions.set(producerId, decision);
  for (const notify of subscribers) notify();
}

/** Updates the bets about which the service has decided. */
export const applyDecisions = (placement: Placement): Placement =>
  Object.fromEntries(Object.entries(placement).map(([id, bet]) => [id, { ...bet, ...decisions.get(id) }]));

/**
 * Calls `onChange` now and after each new decision, with the function that applies all decisions to a placement. Returns an
 * unsubscribe function.
 */
export function subscribeToDecisions(onChange: (apply: typeof applyDecisions) => void) {
  const notify = () => onChange(applyDecisions);
  subscribers.add(notify);
  notify();
  return () => {
    subscribers.delete(notify);
  };
}
