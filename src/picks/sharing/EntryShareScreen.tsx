/*
 * Loads an entry, draws it as a card, captures the card and opens the share sheet with the picture
 * and a link. Sharing starts once the entry is there, its pictures have loaded or timed out, and
 * the screen is focused. A short timer then leaves time for drawing before the capture. Failures
 * of loading, capturing or the link request close the screen with a toast, whereas a failed
 * preview upload is just logged. Closing the sheet closes the screen as well.
 */
import { type RouteProp, useFocusEffect, useIsFocused, useNavigation, useRoute } from "@react-navigation/native";
import { type ComponentRef, useCallback, useEffect, useEffectEvent, useRef, useState } from "react";
import { ScrollView, type View } from "react-native";
import { Waiting } from "../../design/loading/Waiting";
import { MaxWidthWrapper } from "../../design/screen/MaxWidthWrapper";
import { Screen } from "../../design/screen/Screen";
import { ScreenNavBar } from "../../design/screen/ScreenNavBar";
import { useAlerts } from "../../design/sheets/useAlerts";
import { useModals } from "../../design/sheets/useModals";
import { isWeb, showScrollIndicator } from "../../device/platform/platform";
import { useRunOnce } from "../../foundation/effects/oncePerScreen";
import { logger } from "../../foundation/logging/logger";
import { SignedOutError } from "../../foundation/stores/userData";
import { useTranslation } from "../../foundation/texts/texts";
import type { Routes } from "../../frame/navigation/routes";
import { captureCard } from "../../frame/ShareCard";
import { socialLink } from "../entries/useSocialLink";
import { EntryShareCard } from "./EntryShareCard";
import { fetchEntryToShare } from "./entryToShare";
import { showShareEntryModal } from "./shareSheet";

/** Pictures that take longer than this are left out, in ms. */
const PICTURES_TIMEOUT = 3000;

/** The time to draw pictures that have just loaded, in ms. */
const DRAWING_TIME = 100;

export default function EntryShareScreen() {
  const { t } = useTranslation("pickem_share_entry_modal");
  const { id = "" } = useRoute<RouteProp<Routes, "EntryShare">>().params ?? {};
  const navigation = useNavigation();
  const { showToast } = useAlerts();
  const { dismissAll } = useModals();
  // The browser's back button leaves the screen without closing the sheet.
  useFocusEffect(useCallback(() => () => dismissAll(), [dismissAll]));
  // Undefined until the fetch has ended, and then either fulfilled or rejected. While `shared` is
  // undefined the screen shows the waiting state, also in the moment before a failure closes it.
  const settled = useRunOnce(fetchEntryToShare, id);
  const shared = settled?.status === "fulfilled" ? settled.value : undefined;
  const failure = settled?.status === "rejected" ? settled.reason : undefined;

  const card = useRef<ComponentRef<typeof View>>(null);
  const [loadedPickCount, setLoadedPickCount] = useState(0);
  const [haveImagesTimedOut, setHaveImagesTimedOut] = useState(false);
  // Counts from the previous value, since several cards can report before the next render. The
  // stable identity keeps the memoised player cards from rendering again at each count.
  const onLoadImage = useCallback(() => setLoadedPickCount((count) => count + 1), []);
  // An entry with 3 picks is ready at the third report, or at the timeout with fewer. One without
  // picks is ready as soon as it is loaded.
  const isReady = !!shared && (haveImagesTimedOut || loadedPickCount >= (shared.entry.picks?.length ?? 0));

  const closeScreen = () => {
    // If the user has already moved on, going back would close a different screen.
    if (navigation.isFocused()) navigation.goBack();
  };
  const closeWithError = useEffectEvent((error: unknown) => {
    logger.warn("EntryShare", error);
    // A signed-out user gets neither a toast nor a step back from here.
    if (error instanceof SignedOutError || !navigation.isFocused()) return;
    navigation.goBack();
    showToast({ message: t("sharing_failed_msg"), toastType: "warning" });
  });

  /** Uploads the picture that other apps show beside the link. */
  async function addPreview(linkId: string) {
    // Catches its own errors, because in `share` they would close the screen while the sheet is
    // already open.
    try {
      await socialLink.uploadImageMetaToLink(linkId, await captureCard(card, { format: "jpg", quality: 0.25 }));
    } catch (error) {
      logger.warn("ShareableLink", "Could not upload link preview", error);
    }
  }
  const share = useEffectEvent(async () => {
    // There is no link if the state's settings turn sharing off. The screen then only shows the card.
    if (!shared?.linkRequest) return;
    try {
      // The capture and the link are awaited together, and if either fails no sheet opens.
      const [imageUri, { shortUrl, id: linkId }] = await Promise.all([captureCard(card), shared.linkRequest]);
      // The user may have left during the wait, and the sheet would then open over another screen.
      if (!navigation.isFocused()) return;
      showShareEntryModal({ link: shortUrl, imageUri, onDismiss: closeScreen });
      // The upload takes a file on the device, which browsers don't have.
      if (!isWeb) await addPreview(linkId);
    } catch (error) {
      closeWithError(error);
    }
  });

  useEffect(() => {
    if (failure) closeWithError(failure);
  }, [failure]);
  useEffect(() => {
    if (!shared) return;
    // The limit counts from the loaded entry, not from the opening of the screen, so a slow fetch
    // doesn't use up the pictures' time.
    const timer = setTimeout(() => setHaveImagesTimedOut(true), PICTURES_TIMEOUT);
    return () => clearTimeout(timer);
  }, [shared]);
  // Also when the user returns from another screen, which has closed the sheet.
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isReady || !isFocused) return;
    // Losing focus within this time cancels the share. If the timeout passes when all pictures
    // have already loaded, `isReady` stays true, so the effect doesn't run again and no second
    // sheet opens.
    const timer = setTimeout(() => void share(), DRAWING_TIME);
    return () => clearTimeout(timer);
  }, [isReady, isFocused]);

  return (
    <Screen>
      <ScreenNavBar title={t("title")} closeIconMode="close" />
      {shared ? (
        <ScrollView showsVerticalScrollIndicator={showScrollIndicator}>
          <MaxWidthWrapper isNarrow>
            <EntryShareCard ref={card} entry={shared.entry} events={shared.events} onLoadImage={onLoadImage} />
          </MaxWidthWrapper>
        </ScrollView>
      ) : (
        <Waiting />
      )}
    </Screen>
  );
}
