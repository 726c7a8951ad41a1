/*
 * Shows the button that cancels an entry above a preview of the view for each outcome. The keys of
 * the outcomes record serve as chip labels, chip keys and lookup keys, so choosing a chip by index
 * leads to the outcome that the view receives. The button and the preview share no state here.
 */
import { useState } from "react";
import { anEntry } from "../../../local-backend/world/picks/records.ts";
import { Box } from "../../design/primitives/Box";
import { CancelEntryButton } from "../cancelling/CancelEntryButton";
import { CancellationView } from "../cancelling/CancellationView";
import type { CancellationOutcome } from "../cancelling/cancellation";
import { FilterChips } from "../lobby/PlayerFilters";

const canceled = (changes: Parameters<typeof anEntry>[0]): CancellationOutcome => ({
  status: "canceled",
  entry: anEntry(changes),
});

/**
 * Undefined is a case of its own, the one without an outcome, and is handed to the view unchanged.
 */
const outcomes: Record<string, CancellationOutcome | undefined> = {
  "On its way": undefined,
  Canceled: canceled({ amount: 12.5, currency: "USD" }),
  "Kivo Bucks": canceled({ amount: 5, currency: "FRE" }),
  Refused: { status: "refused" },
  "Refused with a reason": { status: "refused", reason: "This entry can't be canceled any more." },
  "Not decided yet": { status: "unknown" },
};
const names = Object.keys(outcomes);

/** The button that cancels an entry, and every outcome. */
export default function CancellationSection() {
  const [shown, setShown] = useState(names[0]);
  const [isHidden, setIsHidden] = useState(false);
  // React calls Date.now once, on mount, so re-renders keep the same placing time.
  const [placedAt] = useState(Date.now);
  const entry = { id: "E1", cancelTimeFrame: 60 };
  return (
    <Box gap="s16">
      {isHidden ? null : (
        <CancelEntryButton entry={entry} placedAt={placedAt} events={[]} setHideCancelButton={setIsHidden} />
      )}
      <FilterChips
        chips={names.map((name) => ({ key: name, label: name }))}
        selected={shown}
        onSelect={(index) => setShown(names[index])}
        getTestID={({ key }) => `outcome-${key}`}
      />
      <Box height={680}>
        <CancellationView outcome={outcomes[shown]} />
      </Box>
    </Box>
  );
}
