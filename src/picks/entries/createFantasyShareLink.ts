import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { logger } from "../../foundation/logging/logger";
import { currentUser } from "../../foundation/user";
import {
  CreateShareableEntryDocument,
  type CreateShareableEntryMutation,
  type PickInfoFragment,
} from "../graphql/documents";
import { getLineValue } from "../slip/projectionChanges";
import { getMultiplier, type PayoutEntry } from "./entryFigures";
import { socialLink } from "./useSocialLink";

type SharedPick = Pick<PickInfoFragment, "player" | "outcome" | "projection" | "result" | "voidType">;
type EntryToShare = Omit<PayoutEntry, "picks"> & { id: string; picks: readonly SharedPick[] | null };

const MAX_DESCRIBED_PICKS = 4;

const describePick = ({ player, outcome, projection }: SharedPick) =>
  ["•", player.firstName, player.lastName, outcome === "LESS" ? "↓" : "↑", getLineValue(projection), projection.name]
    .filter((part) => part !== null)
    .join(" ");

export function describeLinkPreview(entry: Omit<EntryToShare, "id">) {
  const picks = entry.picks ?? [];
  return {
    title: `${picks.length} picks for ${getMultiplier(entry, "initial")}`,
    desc: picks.slice(0, MAX_DESCRIBED_PICKS).map(describePick).join("\n"),
  };
}

/** Returns the id of a copy that other users can read. */
async function createSharedEntry(entryId: string) {
  const { data } = await graphqlClient
    .getState()
    .mutation<CreateShareableEntryMutation>(CreateShareableEntryDocument, { entryId })
    .toPromise();
  const id = data?.createSharedEntry?.id;
  if (!id) throw new Error("Can not make entry shareable");
  return id;
}

export async function createFantasyShareLink(entry: EntryToShare) {
  try {
    const sharedEntryId = await createSharedEntry(entry.id);
    const { sub, email } = currentUser.getState().profile;
    const meta = describeLinkPreview(entry);
    return await socialLink.createSocialLink({
      payload: { entryId: sharedEntryId },
      user_id: sub,
      user_email: email,
      type: "fantasy",
      meta,
    });
  } catch (error) {
    logger.warn("Share Entry Link", error);
    throw error;
  }
}
