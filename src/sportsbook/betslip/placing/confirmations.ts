import { clearWithUser } from "../../../foundation/stores/userData";
import type { SubmittedBet } from "../slip";

/** The bets of one placement, by the service's id. */
export type Placement = Readonly<Record<string, SubmittedBet>>;

type Decision = Pick<SubmittedBet, "status" | "globalId">;

/** The service's decisions by bet. They are kept because a message may arrive before the response with the bet's id. */
const decisions = new Map<string, Decision>();
const subscribers = new Set<() => void>();
clearWithUser(() => decisions.clear());

export function receiveDecision(producerId: string, decision: Decision) {
  decisions.set(producerId, decision);
  for (const notify of subscribers) notify();
}

export const applyDecisions = (placement: Placement): Placement =>
  Object.fromEntries(Object.entries(placement).map(([id, bet]) => [id, { ...bet, ...decisions.get(id) }]));

/** Calls `update` with the decisions so far, and again for each new one. Returns an unsubscribe function. */
export function subscribeToDecisions(update: (change: (placement: Placement) => Placement) => void) {
  const notify = () => update(applyDecisions);
  subscribers.add(notify);
  notify();
  return () => {
    subscribers.delete(notify);
  };
}
