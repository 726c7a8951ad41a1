/*
 * Shows the top of the entry screen: a row for closing and sharing, and below it the entry's size,
 * multiplier, status and amounts. `EntryTopRow` can be drawn without an entry, so the screen can
 * be closed while it loads. `EntryHeader` needs one and takes its texts from `describeEntry`,
 * handing what it doesn't show itself to `EntryWarning`. Neither part changes the entry; presses
 * lead to navigation or to the callback for the payout sheet.
 */
import { useNavigation } from "@react-navigation/native";
import { CloseIcon } from "../../design/icons/CloseIcon";
import { SmallChevronDownIcon } from "../../design/icons/chevronIcons";
import { ShareIcon } from "../../design/icons/shareIcons";
import { Box, Row, TouchableBox } from "../../design/primitives/Box";
import { linkProps } from "../../design/primitives/linkProps";
import { StatusBadge } from "../../design/primitives/StatusBadge";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { Separator } from "../../design/screen/LineSeparator";
import { common } from "../../design/tokens/common";
import { designSystem } from "../../design/tokens/designSystem";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { trackRUMAction } from "../../foundation/logging/monitoring";
import { useTranslation } from "../../foundation/texts/texts";
import { productFlag } from "../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { describeEntry } from "../entries/describeEntry";
import type { ListedEntry } from "../entries/entryFigures";
import { getEntryAmountText } from "../entries/entryStatus";
import { PickProgressDots } from "../entries/PickMarks";
import { EntryWarning } from "./EntryWarning";

/**
 * The id is encoded for the link, where a character such as "&" would otherwise end the parameter,
 * but passed as it is to `navigate`. `onPress` stands after the spread link properties, so it wins
 * over a handler among them.
 */
function ShareButton({ id }: { id: string }) {
  const { t } = useTranslation("betslip_pickem");
  const navigation = useNavigation();
  const share = () => {
    KivoAnalytics.trackEvent(AnalyticsEvent.SHARE_ENTRY, { screen: "entry_details" });
    trackRUMAction("share-entry");
    navigation.navigate("EntryShare", { id });
  };
  return (
    <Touchable
      {...linkProps(`/picks/entry-share?id=${encodeURIComponent(id)}`)}
      aria-label={t("share_entry")}
      hitSlop={20}
      onPress={share}
    >
      <ShareIcon width={24} height={24} color={designSystem.colors.gray1} />
    </Touchable>
  );
}

/**
 * The box on the right is there even without a share button. With the row's `space-between`, the
 * dots would otherwise move to the right edge until the entry has loaded, or for good where
 * sharing is off.
 */
export function EntryTopRow({ entry }: { entry: ListedEntry | undefined }) {
  const { t } = useTranslation("common");
  const { goBack } = useNavigation();
  const canShare = useJurisdictionStore(productFlag("enable_share_and_reuse_lineups"));
  return (
    <Row height={60} alignItems="center" justifyContent="space-between" paddingHorizontal="s16" style={common.narrow}>
      <Touchable role="button" aria-label={t("close")} hitSlop={20} onPress={goBack}>
        <CloseIcon />
      </Touchable>
      <PickProgressDots picks={entry?.picks} />
      <Box width={24}>{canShare && entry ? <ShareButton id={entry.id} /> : null}</Box>
    </Row>
  );
}

type Props = {
  /**
   * Its picks may be missing, in which case the heading counts 0. With five picks it begins with
   * "5-".
   */
  entry: ListedEntry;
  /**
   * Reachable only for entries in the "DYNAMIC" game mode, whose multiplier is a button with a
   * chevron. In other modes the multiplier is plain text.
   */
  openPayoutSheet: () => void;
};

/**
 * The amount is finished text, so currency and rounding are settled before it gets here.
 */
type ColumnProps = { label: string; amount: string; isWon?: boolean };

/**
 * Both columns and the badge between them have `flex` 1, which gives them equal shares of the row
 * and keeps the badge in the middle however long the amounts are.
 */
const Column = ({ label, amount, isWon = false }: ColumnProps) => (
  <Box flex={1} alignItems="center">
    <Text variant="bodySmall" textAlign="center" color={isWon ? "green1" : "gray2"}>
      {label}
    </Text>
    <Text variant="titleMedium" color={isWon ? "green1" : "white"}>
      {amount}
    </Text>
  </Box>
);

/** An entry's status and amounts. Needs only the fields that lists have, so it shows before the entry's details are loaded. */
export function EntryHeader({ entry, openPayoutSheet }: Props) {
  const { t } = useTranslation("bets");
  // The rest collects every field not named before it, so a field added to the result of
  // `describeEntry` goes to `EntryWarning` as well. A field that is named here no longer reaches
  // the warning and would have to be passed separately. The badge also chooses the label of the
  // payout column, so that label and status agree.
  const { title, stake, badge, payout, isWon, multiplier, ...warningProps } = describeEntry(entry);
  return (
    <Box alignItems="center" paddingVertical="s16" gap="s16">
      <Box alignItems="center" gap="s4">
        <Text role="heading" variant="headlineLarge" fontWeight="700" numberOfLines={1}>
          {`${entry.picks?.length ?? 0}-${t("pick_lineup")}`}
        </Text>
        {entry.gameMode === "DYNAMIC" ? (
          <TouchableBox
            role="button"
            hitSlop={20}
            onPress={openPayoutSheet}
            flexDirection="row"
            alignItems="center"
            gap="s4"
          >
            <Text variant="titleLarge">{multiplier}</Text>
            <SmallChevronDownIcon />
          </TouchableBox>
        ) : (
          <Text variant="titleLarge">{multiplier}</Text>
        )}
      </Box>
      <Row alignItems="center" width="100%">
        {/* The stake, under the name of the game mode. */}
        <Column label={title} amount={stake} />
        <Separator light vertical height={18} />
        <Box flex={1} alignItems="center">
          <StatusBadge type="pickem" status={badge} />
        </Box>
        <Separator light vertical height={18} />
        <Column label={t(getEntryAmountText(badge))} amount={payout} isWon={isWon} />
      </Row>
      <EntryWarning entry={entry} {...warningProps} />
    </Box>
  );
}
