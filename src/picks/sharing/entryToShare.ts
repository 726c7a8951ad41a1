import { oncePerScreen } from "../../foundation/effects/oncePerScreen";
import { queryNetwork } from "../../foundation/graphql/queries";
import { productFlag } from "../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { createFantasyShareLink } from "../entries/createFantasyShareLink";
import type { DetailedEntry } from "../entries/knownEntries";
import { readEntry } from "../entries/readEntry";
import type { EventV2 } from "../events/events";
import { EventsInfoDocument, type EventsInfoQuery } from "../graphql/documents";

const isSharingOn = () => productFlag("enable_share_and_reuse_lineups")(useJurisdictionStore.getState());

/** Returns an empty list on failure: the picture can do without events. */
async function readEvents({ picks }: DetailedEntry): Promise<readonly EventV2[]> {
  const ids = [...new Set(picks?.map(({ eventId }) => eventId))];
  try {
    return (await queryNetwork<EventsInfoQuery>(EventsInfoDocument, { ids })).getEventsByIdsV2 ?? [];
  } catch {
    return [];
  }
}

/** Fetches the entry, once each time the screen opens. Its link is created while the pictures load, and is required for sharing. */
export const fetchEntryToShare = oncePerScreen(async (id: string) => {
  const entry = await readEntry(id);
  const linkRequest = isSharingOn() ? createFantasyShareLink(entry) : undefined;
  // The screen handles a rejection later. This prevents an unhandled one until then.
  linkRequest?.catch(() => {});
  return { entry, events: await readEvents(entry), linkRequest };
});
