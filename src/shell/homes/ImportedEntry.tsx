import { useEffect, useRef } from "react";
import { useFantasyEntryImport } from "../../picks/entries/useFantasyEntryImport";
import { showAddLineupModal } from "../../picks/slipScreen/addLineup";

/** Offers the lineup of each entry that comes by a link. */
export function ImportedEntry() {
  const { sharedEntry: imported } = useFantasyEntryImport();
  // A home that was covered begins its work again.
  const offered = useRef<typeof imported>(undefined);
  useEffect(() => {
    const entry = imported?.sharedEntry.entry;
    if (!entry?.picks || offered.current === imported) return;
    offered.current = imported;
    showAddLineupModal({ lineup: entry.picks, refferer: { entryId: entry.id, linkId: imported?.linkId } });
  }, [imported]);
  return null;
}
