import { clearWithUser } from "../../../foundation/stores/userData";
import type { SubmittedBet } from "../slip";

/** The bets of one placement, by the ids that the service has given them. */
export type Placement = Readonly<Record<string, SubmittedBet>>;

type Decision = Pick<SubmittedBet, "status" | "globalId">;

/** What messages have said of bets. A message may come before the answer that gives its bet an id. */
const decisions = new Map<string, Decision>();
const followers = new Set<() => void>();
clearWithUser(() => decisions.clear());

export function hearDecision(producerId: string, decision: Decision) {
  decisions.set(producerId, decision);
  for (const follow of followers) follow();
}

export const withDecisions = (placement: Placement): Placement =>
  Object.fromEntries(Object.entries(placement).map(([id, bet]) => [id, { ...bet, ...decisions.get(id) }]));

/** Tells what has been heard already, and then each new decision. Gives the way to stop. */
export function followDecisions(tell: (change: (placement: Placement) => Placement) => void) {
  const follow = () => tell(withDecisions);
  followers.add(follow);
  follow();
  return () => {
    followers.delete(follow);
  };
}
