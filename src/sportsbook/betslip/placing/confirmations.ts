import { clearOnSignOut } from "../../../foundation/stores/userData";
import type { SubmittedBet } from "../slip";

/** The bets of one placement, by producer id. The service gives each bet this id first, and decides about the bet later. */
export type Placement = Readonly<Record<string, SubmittedBet>>;

type Decision = Pick<SubmittedBet, "status" | "globalId">;

/** The service's decisions, by producer id. Kept because a decision may arrive before the response that contains the id. */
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

/** Calls `onChange` now and after each new decision. Returns an unsubscribe function. */
export function subscribeToDecisions(onChange: () => void) {
  subscribers.add(onChange);
  onChange();
  return () => {
    subscribers.delete(onChange);
  };
}
