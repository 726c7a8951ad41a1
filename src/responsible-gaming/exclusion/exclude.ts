import { moveMoney } from "../../foundation/money/moveMoney";
import { intentKey } from "../../foundation/money/storedKeys";
import type { PaymentIntent } from "../../foundation/money/types";
import { path } from "../../foundation/rest/fields";
import { morvane } from "../../foundation/rest/morvane";
import { ignoreBody } from "../../foundation/rest/schema";
import { remove } from "../../foundation/storage/storage";
import { getLimitChanges } from "../records/limitsHistory";

const HOUR = 3_600_000;

export const SelfExcludeType = { SELF_EXCLUDE: "SELF_EXCLUDE", TIME_OUT: "TIME_OUT" } as const;
export type SelfExcludeType = keyof typeof SelfExcludeType;

type Exclusion = {
  /** A negative number stands for an exclusion for life. */
  selfExcludeHours: number;
  selfExcludeType: SelfExcludeType;
  /** Whether other fantasy operators exclude the user, too. */
  excludeOnIdPair?: boolean;
};

const updateRGTimeout = ({ selfExcludeHours, selfExcludeType, excludeOnIdPair }: Exclusion) =>
  morvane.post(path`/auth/user/self-exclude`, ignoreBody, {
    json: {
      self_exclude_hours: selfExcludeHours,
      self_exclude_type: selfExcludeType,
      exclude_on_idpair: excludeOnIdPair,
    },
  });

/** Finds the exclusion in the history. One that has already ended can't be the one that the user asks for now. */
async function findExclusions({ selfExcludeHours, selfExcludeType }: Exclusion) {
  const changes = await getLimitChanges();
  const isForLife = selfExcludeHours <= 0;
  const hasEnded = (age = 0) => !isForLife && age >= selfExcludeHours * HOUR;
  return changes
    .filter(({ limit_type, amount }) => limit_type === selfExcludeType && amount === selfExcludeHours)
    .filter(({ age }) => !hasEnded(age))
    .map(({ age }) => ({ transaction: null, age })); // it is enough to know that there is one, and how old it is
}

/**
 * Locks the user's account. Returns whether that is confirmed, or undefined if nothing was sent and the user knows why. It goes through
 * `moveMoney` like a payment: when the response is lost, the history of limits shows whether the account is locked.
 */
export async function exclude(exclusion: Exclusion) {
  const { selfExcludeHours, selfExcludeType, excludeOnIdPair = false } = exclusion;
  const intent: PaymentIntent = ["exclusion", selfExcludeType, selfExcludeHours, excludeOnIdPair];
  const outcome = await moveMoney<unknown>({
    intent,
    send: () => updateRGTimeout(exclusion),
    refetchChanges() {}, // the user is signed out next
    find: () => findExclusions(exclusion),
    getStatus: () => "done",
    isIdempotent: true,
  });
  if (outcome.status === "unsent") return;
  const isConfirmed = outcome.status === "done";
  // If the outcome is known, the next exclusion is a new one. `markAcknowledged` would also store that the user has read it.
  if (isConfirmed || outcome.status === "refused") void remove(intentKey(intent));
  return isConfirmed;
}
