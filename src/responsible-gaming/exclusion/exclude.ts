import { moveMoney } from "../../foundation/money/moveMoney";
import { markAcknowledged } from "../../foundation/money/outcomes";
import type { PaymentIntent } from "../../foundation/money/types";
import { path } from "../../foundation/rest/fields";
import { morvane } from "../../foundation/rest/morvane";
import { unread } from "../../foundation/rest/shape";
import { getExclusions } from "../records/limitsHistory";
import type { SelfExcludeType } from "../vocabulary";

const HOUR = 3_600_000;

type Exclusion = {
  /** Below 0 for life. */
  selfExcludeHours: number;
  selfExcludeType: SelfExcludeType;
  /** Whether other fantasy operators shall hear of it. */
  excludeOnIdPair?: boolean;
};

const updateRGTimeout = ({ selfExcludeHours, selfExcludeType, excludeOnIdPair }: Exclusion) =>
  morvane.post(path`/auth/user/self-exclude`, unread, {
    json: {
      self_exclude_hours: selfExcludeHours,
      self_exclude_type: selfExcludeType,
      exclude_on_idpair: excludeOnIdPair,
    },
  });

/** One that is over keeps nobody from playing, so it can't be what the user asks for now. */
async function findExclusions({ selfExcludeHours, selfExcludeType }: Exclusion) {
  const exclusions = await getExclusions();
  const isOver = (age = 0) => selfExcludeHours > 0 && age >= selfExcludeHours * HOUR;
  return exclusions
    .filter(
      ({ limit_type, amount, age }) => limit_type === selfExcludeType && amount === selfExcludeHours && !isOver(age),
    )
    .map(({ age }) => ({ effect: null, age }));
}

/**
 * Locks the user's account, and tells whether that is sure. An exclusion is asked for like a payment: the history of limits
 * tells what has come of it when the answer is lost.
 */
export async function exclude(exclusion: Exclusion) {
  const { selfExcludeHours, selfExcludeType, excludeOnIdPair = false } = exclusion;
  const intent: PaymentIntent = ["exclusion", selfExcludeType, selfExcludeHours, excludeOnIdPair];
  const end = await moveMoney<unknown>({
    intent,
    send: () => updateRGTimeout(exclusion),
    find: () => findExclusions(exclusion),
    judge: () => "done",
  });
  void markAcknowledged(end.notice);
  return end.is === "done";
}
