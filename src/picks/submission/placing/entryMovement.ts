import type { State } from "../../../foundation/graphql/enumerations";
import { logger } from "../../../foundation/logging/logger";
import { neverSent } from "../../../foundation/money/moveMoney";
import type { Movement, OutcomeNotice, PaymentIntent, Verdict } from "../../../foundation/money/types";
import { GenericError } from "../../../foundation/rest/errors";
import { useBetslipStore } from "../../slip/pickSlipStore";
import { type EntryContent, findEntriesLike, type PlacedEntry, readEntryStatus } from "./findEntries";
import type { WantedEntry } from "./wantedEntry";

/** In milliseconds, before each look at an entry that is being processed. */
const PAUSES = [1000, 2000, 3000, 4000, 5000, 6000];

const verdicts: Record<State, Verdict> = { ACCEPTED: "done", PROCESSING: "undecided", REJECTED: "refused" };

/** What was placed must not stand on the slip, ready to be placed again. The picks stay for another entry. */
function takeAmountOff({ gameMode, amount }: EntryContent) {
  const { plays, actions } = useBetslipStore.getState();
  if (plays[gameMode].amount === amount) actions.clearGameMode(gameMode);
}

export const intentOf = ({ currency, amount, gameMode, picks }: EntryContent): PaymentIntent => [
  "entry",
  currency,
  amount,
  gameMode,
  ...picks,
];

/** What a stored intent asks for. */
export const readIntent = ([, currency, amount, gameMode, ...picks]: PaymentIntent) =>
  ({ currency, amount, gameMode, picks }) as EntryContent;

/** What the service's record of an entry doesn't tell: only the slip knew it. It is stored with the payment. */
export const detailsOf = ({ highestToWin, refferer }: WantedEntry) => ({ highestToWin, refferer });

export const readAsked = ({ intent, details }: OutcomeNotice) => ({
  ...(details as Partial<ReturnType<typeof detailsOf>> | undefined),
  amount: readIntent(intent).amount,
});

type Answer = PlacedEntry | null;

/** The service gives its reason in the entry itself. */
function refusalOf(entry: Answer) {
  if (!entry?.reasonCode) return;
  const { reasonCode, reasonText } = entry;
  return new GenericError(reasonText ?? "", { reasonText }, [String(reasonCode)]);
}

/** How an entry is placed, and how to learn what has become of it. */
export function entryMovement(wanted: EntryContent, send: () => Promise<Answer> = neverSent): Movement<Answer> {
  let attempt = 0;
  return {
    intent: intentOf(wanted),
    send,
    find: () => findEntriesLike(wanted),
    idOf: (entry) => entry?.id,
    judge: (entry) => (entry ? verdicts[entry.state ?? "PROCESSING"] : "refused"),
    refusalOf,
    later: {
      pauses: PAUSES,
      read(entry) {
        attempt += 1;
        logger.info("ENTRY", "Polling submitted entry status attempt:", attempt);
        return readEntryStatus(entry?.id ?? "");
      },
    },
    noteEnd: ({ is }) => is === "done" && takeAmountOff(wanted),
  };
}
