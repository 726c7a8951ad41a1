import type { State } from "../../../foundation/graphql/enumerations";
import { logger } from "../../../foundation/logging/logger";
import { neverSent } from "../../../foundation/money/moveMoney";
import type { Movement, Verdict, Wish } from "../../../foundation/money/types";
import { useBetslipStore } from "../../slip/betslipStore";
import { contentOfPicks, findEntriesLike, type PlacedEntry, readEntryStatus } from "./findEntries";
import type { WantedEntry } from "./wantedEntry";

/** In milliseconds, before each look at an entry that is being processed. */
const PAUSES = [1000, 2000, 3000, 4000, 5000, 6000];

const verdicts: Record<State, Verdict> = { ACCEPTED: "done", PROCESSING: "undecided", REJECTED: "refused" };

/** What was placed must not stand on the slip, ready to be placed again. The picks stay for another entry. */
function takeAmountOff({ gameMode, amount }: WantedEntry) {
  const { plays, actions } = useBetslipStore.getState();
  if (plays[gameMode].amount === amount) actions.clearGameMode(gameMode);
}

export const wishOf = ({ currency, amount, gameMode, picks }: WantedEntry): Wish => [
  "entry",
  currency,
  amount,
  gameMode,
  ...contentOfPicks(picks),
];

type Answer = PlacedEntry | null;

/** How an entry is placed, and how to learn what has become of it. */
export function entryMovement(wanted: WantedEntry, send: () => Promise<Answer> = neverSent): Movement<Answer> {
  let attempt = 0;
  return {
    wish: wishOf(wanted),
    send,
    find: () => findEntriesLike(wanted),
    judge: (entry) => (entry ? verdicts[entry.state ?? "PROCESSING"] : "refused"),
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
