/*
 * Closes the entry screen with the actions and facts that follow the picks: reusing the lineup,
 * promotions, the submission log, notes on settlement and a way to reach support. `EntryFooter`
 * decides which sections appear from the entry's result, currency and status, and from a product
 * flag of the jurisdiction. The sections get the entry as a prop and keep no state of their own.
 * The events are needed only to turn the entry's picks back into picks of the slip.
 */
import type { PropsWithChildren } from "react";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Box, Row, TouchableBox } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { LineSeparator } from "../../design/screen/LineSeparator";
import { showAlert } from "../../device/alert/alert";
import { copyText } from "../../device/clipboard/clipboard";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { formatMoment } from "../../foundation/formatting/formatting";
import { logger } from "../../foundation/logging/logger";
import { useTranslation } from "../../foundation/texts/texts";
import { useLaunchIntercomMessenger } from "../../frame/supportMessenger";
import { productFlag } from "../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { nflFullSeason } from "../../sports/fantasy/leagues";
import { normalizeStatus } from "../entries/describeEntry";
import type { ListedEntry } from "../entries/entryFigures";
import { KivoBucksPromoTag } from "../entries/KivoBucksPromoTag";
import type { DetailedEntry } from "../entries/knownEntries";
import type { EventV2 } from "../events/events";
import { mapPicksToBetSlipPick } from "../slip/lineups";
import { useCopyLineup } from "../slip/useCopyLineup";

/** Returns the text unchanged if it isn't a date. */
const formatDate = (text: string) => (Number.isNaN(Date.parse(text)) ? text : formatMoment(new Date(text)));

/**
 * `as const` keeps the values as literal types, so that `t` can check them as translation keys. A
 * further result needs a line here, or its lookup won't compile.
 */
const resultKeys = { WIN: "common:won", LOSS: "common:lost", VOID: "common:voided" } as const;

/**
 * The status is looked at before the result: a pending entry reads as pending whatever its result
 * says. Without a status, or with a settled one that lacks a result, there is no key and the row's
 * value stays empty.
 */
function getResultKey(entry: ListedEntry) {
  const { status, result } = normalizeStatus(entry);
  if (!status) return undefined;
  if (status === "PENDING") return "common:pending";
  return result ? resultKeys[result] : undefined;
}

/**
 * The value may shrink and wrap, so a long id stays within the row instead of running over its
 * edge.
 */
const DetailRow = ({ label, isMuted = true, children }: PropsWithChildren<{ label: string; isMuted?: boolean }>) => (
  <Row justifyContent="space-between" gap="s16">
    <Text variant="bodyMedium" color={isMuted ? "gray2" : undefined}>
      {label}
    </Text>
    <Text variant="bodyMedium" color={isMuted ? "gray2" : undefined} flexShrink={1}>
      {children}
    </Text>
  </Row>
);

/**
 * The two dates treat absence differently: an entry that isn't settled shows "--", while a missing
 * submission date leaves its value empty.
 */
export function SubmissionLog({ entry }: { entry: ListedEntry }) {
  const { t } = useTranslation("betslip_pickem");
  const { id, createdDate, settlementDate } = entry;
  const copyId = async () => {
    // The alert follows the awaited copy, so it appears only after that succeeded. A failure is
    // logged and goes no further, which matters because the caller discards the promise with
    // `void`.
    try {
      await copyText(id);
      showAlert("Entry ID copied to clipboard", id);
    } catch (error) {
      logger.warn("[Entry]", "The id can't be copied", error);
    }
  };
  const resultKey = getResultKey(entry);
  return (
    <>
      <Text variant="titleSmall">{t("submission_log")}</Text>
      <TouchableBox onLongPress={() => void copyId()}>
        <DetailRow label={t("entry_id")}>{id}</DetailRow>
      </TouchableBox>
      <DetailRow label={`${t("common:submitted")}:`}>{createdDate && formatDate(createdDate)}</DetailRow>
      <DetailRow label={`${t("common:closed")}:`}>{settlementDate ? formatDate(settlementDate) : "--"}</DetailRow>
      <DetailRow label={`${t("bets:result")}:`} isMuted={false}>
        {resultKey && t(resultKey)}
      </DetailRow>
    </>
  );
}

type Props = {
  entry: DetailedEntry;
  events: readonly EventV2[];
};

/**
 * An entry without picks is passed on as an empty list. Picks are matched with `events`, so the
 * caller has to hand over the events of this entry.
 */
function ReuseLineup({ entry, events }: Props) {
  const { t } = useTranslation("betslip_pickem");
  const copyLineup = useCopyLineup();
  const reuse = () =>
    copyLineup(
      mapPicksToBetSlipPick(entry.picks ?? [], events),
      { entryId: entry.id },
      {
        currency: entry.currency,
        // Tracked from the callback and not on the press, so a press that copies nothing isn't
        // counted by this code.
        onCopied: () => KivoAnalytics.trackEvent(AnalyticsEvent.REUSE_LINEUP_ENTRY_SCREEN),
      },
    );
  return <Button label={t("reuse_lineup")} onPress={reuse} />;
}

/** Explains when the entry will be settled. */
function DelayNotes({ entry: { gameType, picks } }: Pick<Props, "entry">) {
  const { t } = useTranslation("betslip_pickem");
  // Conditions that don't hold leave `false` or undefined in the list, and the filter removes
  // both. A P2P entry with a full-season pick gets three notes; another entry without picks starts
  // as text, false, undefined and keeps one. Each text is also its React key, so the notes must
  // differ.
  const notes = [
    t("entry_delay_info"),
    gameType === "P2P" && t("p2p_entry_delay_info"),
    picks?.some(({ league }) => nflFullSeason(league)) && t("full_season_entry_delay"),
  ].filter((note) => typeof note === "string");
  return (
    <>
      <LineSeparator />
      {notes.map((note) => (
        <Text key={note} variant="bodySmall" color="gray3">
          {note}
        </Text>
      ))}
    </>
  );
}

function ContactUs() {
  const { t } = useTranslation("betslip_pickem");
  const { launchIntercomMessenger } = useLaunchIntercomMessenger();
  return (
    <Box alignItems="center" gap="s12" padding="s24" borderRadius="r16" backgroundColor="gray7">
      <Text variant="titleMedium">{t("get_support_any_time")}</Text>
      <Text variant="bodySmall" color="gray2" textAlign="center">
        {t("support_24_7")}
      </Text>
      <Button shape="pill" label={t("common:contact_us")} onPress={launchIntercomMessenger} />
    </Box>
  );
}

export function EntryFooter({ entry, events }: Props) {
  const { t } = useTranslation("betslip_pickem");
  const { bottom } = useSafeAreaInsets();
  // Reuse is offered only while the entry has no result, and only where the jurisdiction's flag
  // allows it. `EntryTopRow` reads the same flag for sharing, so both are switched together.
  const canReuse = useJurisdictionStore(productFlag("enable_share_and_reuse_lineups")) && !entry.result;
  return (
    <Box gap="s16" style={{ paddingBottom: bottom + 14 }}>
      {canReuse ? <ReuseLineup entry={entry} events={events} /> : null}
      <Text variant="titleMedium" role="heading">
        {t("entry_details")}
      </Text>
      {entry.currency === "FRE" ? (
        <>
          <Text variant="titleSmall">{t("promos")}</Text>
          <KivoBucksPromoTag />
        </>
      ) : null}
      <SubmissionLog entry={entry} />
      {entry.status === "PENDING" ? <DelayNotes entry={entry} /> : null}
      <LineSeparator />
      <ContactUs />
    </Box>
  );
}
