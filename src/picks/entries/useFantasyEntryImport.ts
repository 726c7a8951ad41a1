import { type NavigationProp, useNavigation } from "@react-navigation/native";
import { useRef, useState } from "react";
import { useAlerts } from "../../design/sheets/useAlerts";
import { URLS } from "../../foundation/config/urls";
import { dataOf } from "../../foundation/graphql/dataOf";
import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { logger } from "../../foundation/logging/logger";
import { SignedOutError } from "../../foundation/stores/userData";
import { t } from "../../foundation/texts/texts";
import { loggedLink } from "../../frame/links/linkPath";
import { isSocialShareLink, useLinking } from "../../frame/links/useLinking";
import type { Routes } from "../../frame/navigation/routes";
import { waitForFocus } from "../../frame/navigation/waitForFocus";
import { productFlag } from "../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { isEventAcceptingBets } from "../events/events";
import { GetSharedEntryDocument, type GetSharedEntryQuery } from "../graphql/documents";
import { useSocialLink } from "./useSocialLink";

const LOG_TAG = "[FantasyLink]";

type SharedEntry = NonNullable<GetSharedEntryQuery["getSharedEntry"]>;
type ImportedEntry = { sharedEntry: SharedEntry; linkId: string };

async function readSharedEntry(id: string) {
  const response = await graphqlClient
    .getState()
    .query<GetSharedEntryQuery>(GetSharedEntryDocument, { id }, { requestPolicy: "network-only" })
    .toPromise();
  return dataOf(response).getSharedEntry;
}

/** Whether at least one pick can still be played. */
const isPlayable = ({ entry }: SharedEntry) =>
  entry?.status !== "SETTLED" &&
  !!entry?.picks?.some(({ eventStatus }) => isEventAcceptingBets({ status: eventStatus }));

const isSharingOn = () => productFlag("enable_share_and_reuse_lineups")(useJurisdictionStore.getState());

/** Returns "abc" for "kivopickem://entry/abc", possibly with the link's query. Undefined for links to anything else. */
function extractShortIdFromURL(link: string) {
  if (!isSocialShareLink(link)) return undefined;
  const isWebLink = link.startsWith(`${URLS.APP_LINKS_URL}/e/`);
  return (isWebLink ? new URL(link).pathname : link).split("/").at(-1);
}

/** Returns the link's id without a query. Undefined if it is missing, or would change the request's path. */
function getValidLinkId(link: string) {
  const [id = ""] = (extractShortIdFromURL(link) ?? "").split(/[?#]/);
  return ["", ".", ".."].includes(id) ? undefined : id;
}

/** Handles links to shared entries. Returns the latest entry, as a new object even if the same link is opened again. */
export function useFantasyEntryImport() {
  const [importedEntry, setImportedEntry] = useState<ImportedEntry>();
  const { showInfoSheet, showToast } = useAlerts();
  const { importSocialLink } = useSocialLink();
  const navigation = useNavigation<NavigationProp<Routes>>();
  const importCount = useRef(0);

  async function importEntry(linkId: string) {
    importCount.current += 1;
    const ownNumber = importCount.current;
    let sharedEntry: SharedEntry | null | undefined;
    try {
      const id = (await importSocialLink(linkId))?.payload.entryId;
      sharedEntry = id ? await readSharedEntry(id) : undefined;
    } catch (error) {
      if (error instanceof SignedOutError) return;
      logger.warn(LOG_TAG, error);
    }
    await waitForFocus(navigation);
    const isReplaced = ownNumber !== importCount.current; // the user has opened another link since
    if (isReplaced) return;
    if (sharedEntry && isPlayable(sharedEntry)) return setImportedEntry({ sharedEntry, linkId });
    showInfoSheet({
      title: t("lineup_update_modal:lineup_unavailable_title"),
      description: t("lineup_update_modal:lineup_unavailable_info"),
      buttonLabel: t("lineup_update_modal:browse_players"),
    });
  }

  function importLink(link: string) {
    if (!isSocialShareLink(link) || !isSharingOn()) return;
    logger.info(LOG_TAG, "Open link", loggedLink(link));
    const linkId = getValidLinkId(link);
    if (linkId) void importEntry(linkId);
    else showToast({ message: "Invalid link :(" });
  }

  // Without `onNewLink`: `getStateFromPath` stores new links as pending, and `onInitialLink` receives them, too.
  useLinking({ source: "fantasy-entry-import", onInitialLink: importLink });
  return { sharedEntry: importedEntry };
}
