import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { logger } from "../../foundation/logging/logger";
import { currentUser } from "../../foundation/user";
import {
  CreateShareableEntryDocument,
  type CreateShareableEntryMutation,
  type PickInfoFragment,
} from "../graphql/documents";
import { type FiguredEntry, getMultiplier } from "./entryFigures";
import { socialLink } from "./useSocialLink";

type SharedPick = Pick<PickInfoFragment, "player" | "outcome" | "projection" | "result" | "voidType">;
type SharedEntry = Omit<FiguredEntry, "picks"> & { id: string; picks: readonly SharedPick[] | null };

const DESCRIBED_PICKS = 4;

const describePick = ({ player, outcome, projection: { value, name } }: SharedPick) =>
  ["•", player.firstName, player.lastName, outcome === "LESS" ? "↓" : "↑", value, name]
    .filter((part) => part !== null)
    .join(" ");

export function describeLinkPreview(entry: Omit<SharedEntry, "id">) {
  const picks = entry.picks ?? [];
  return {
    title: `${picks.length} picks for ${getMultiplier(entry, "initial")}`,
    desc: picks.slice(0, DESCRIBED_PICKS).map(describePick).join("\n"),
  };
}

async function makeShareable(entryId: string) {
  const { data } = await graphqlClient
    .getState()
    .mutation<CreateShareableEntryMutation>(CreateShareableEntryDocument, { entryId })
    .toPromise();
  const id = data?.createSharedEntry?.id;
  if (!id) throw new Error("Can not make entry shareable");
  return id;
}

/** Creates a short link to an entry, or throws. */
export async function createFantasyShareLink(entry: SharedEntry) {
  try {
    const entryId = await makeShareable(entry.id);
    const { sub, email } = currentUser.getState().profile;
    const meta = describeLinkPreview(entry);
    return await socialLink.createSocialLink({
      payload: { entryId },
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
