import { memo } from "react";
import { useShallow } from "zustand/react/shallow";
import { Switch } from "../../../design/inputs/Switch";
import { Box } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { GASbkEvents } from "../../../foundation/analytics/GASbkEvents";
import { runStoreUpdate } from "../../../foundation/stores/storeUpdates";
import { useTranslation } from "../../../foundation/texts/texts";
import type { LegPosition } from "../../betCards/BetListItem";
import { BetListIcon, BetListItem } from "../../betCards/BetListItem";
import { EventMatchupHeader } from "../../betCards/MatchupHeader";
import { useSbkBetSlipStore } from "../../betslip/betSlipStore";
import { useIsBetSlipSubmitting, useIsOptionSuspended, usePricedSlip } from "../../betslip/hooks";
import { closePadIfFieldIsGone } from "../../betslip/stakeKeys";
import {
  type SelectionRecords,
  useSelectionRecords,
  useSlipEvent,
  useSlipMarketName,
  useSlipOptionName,
} from "../../slipCards/slipNames";

const { toggleComboSelectionStatus } = useSbkBetSlipStore.getState().actions;

/** A separate component, because the price changes more often than the rest of the leg. */
function LegIcon({ selectionId, isSuspended }: { selectionId: string; isSuspended: boolean }) {
  const odds = usePricedSlip(({ bets }) => bets[selectionId]?.odds ?? 0);
  // The icon shows the change since the user last accepted the odds.
  const agreedOdds = usePricedSlip(({ bets }) => bets[selectionId]?.agreedOdds);
  return <BetListIcon odds={odds} agreedOdds={agreedOdds} isSuspended={isSuspended} />;
}

type SwitchProps = { selectionId: string; optionName: string; isSuspended: boolean; isConflicting: boolean };

function LegSwitch({ selectionId, optionName, isSuspended, isConflicting }: SwitchProps) {
  const isEnabled = useSbkBetSlipStore(({ selections }) => selections[selectionId]?.isComboEnabled ?? false);
  const isLocked = useSbkBetSlipStore(({ isSgpFetching }) => isSgpFetching);
  const isSubmitting = useIsBetSlipSubmitting();
  const toggle = () => {
    GASbkEvents.toggleSelection();
    runStoreUpdate(() => toggleComboSelectionStatus(selectionId));
    closePadIfFieldIsGone();
  };
  return (
    <Switch
      aria-label={optionName}
      val={isEnabled}
      warning={isConflicting}
      disabled={isSuspended}
      editable={!isLocked && !isSubmitting}
      handleOnPress={toggle}
    />
  );
}

type LegProps = LegPosition & { selectionId: string };

const ComboBetListItem = memo(function ComboBetListItem({ selectionId, ...position }: LegProps) {
  const records = useSelectionRecords(selectionId);
  return records ? <Leg {...position} selectionId={selectionId} records={records} /> : null;
});

function Leg({ selectionId, records, ...position }: LegProps & { records: SelectionRecords }) {
  const optionName = useSlipOptionName(records);
  const isEnabled = useSbkBetSlipStore(({ selections }) => selections[selectionId]?.isComboEnabled ?? false);
  const isSuspended = useIsOptionSuspended(selectionId);
  const isConflicting = useIsConflicting(records.event.id);
  return (
    <BetListItem
      {...position}
      optionName={optionName}
      marketName={useSlipMarketName(records)}
      icon={<LegIcon selectionId={selectionId} isSuspended={isSuspended} />}
      isSuspended={isSuspended}
      isExcluded={isSuspended || !isEnabled || isConflicting}
      endComponent={<LegSwitch {...{ selectionId, optionName, isSuspended, isConflicting }} />}
    />
  );
}

/** Whether the event's enabled legs can't be combined. */
const useIsConflicting = (eventId: string) =>
  usePricedSlip(({ combo }) => combo.groups.get(eventId)?.isConflicting ?? false);

function useWarning(eventId: string) {
  const { t } = useTranslation("betslip_sbk");
  const allowsOneLegOnly = useSbkBetSlipStore(({ sgpEventDisabled }) => sgpEventDisabled[eventId]);
  const hasIssue = useSbkBetSlipStore(({ sgpTemporaryIssue }) => sgpTemporaryIssue[eventId]);
  const isConflicting = useIsConflicting(eventId);
  if (allowsOneLegOnly) return t("event_one_leg_only_warning");
  if (isConflicting) return t("event_conflicting_selections_warning");
  return hasIssue ? t("error_calculating_combo_warning") : undefined;
}

type ListProps = { eventId: string; isLastEvent: boolean };

export const ComboBetList = memo(function ComboBetList({ eventId, isLastEvent }: ListProps) {
  const event = useSlipEvent(eventId);
  const ids = useSbkBetSlipStore(
    useShallow(({ selectionOrder, selections }) => selectionOrder.filter((id) => selections[id]?.eventId === eventId)),
  );
  const isInCombo = usePricedSlip(({ combo }) => combo.groups.has(eventId));
  const isConflicting = useIsConflicting(eventId);
  const allowsOneLegOnly = useSbkBetSlipStore(({ sgpEventDisabled }) => sgpEventDisabled[eventId] ?? false);
  const warning = useWarning(eventId);
  if (!event) return null;
  const hasSeveralLegs = ids.length > 1;
  const hasOneLegWarning = allowsOneLegOnly && hasSeveralLegs;
  return (
    <Box>
      <EventMatchupHeader event={event} isDisabled={!isInCombo || isConflicting} />
      {warning && hasSeveralLegs ? (
        <Text variant="bodySmall" color="warning" paddingLeft="s32" paddingTop="s8">
          {warning}
        </Text>
      ) : null}
      {ids.map((id, index) => (
        <ComboBetListItem
          key={id}
          selectionId={id}
          isLastEvent={isLastEvent}
          // Below the warning that only one leg is allowed, the connecting line continues, as between two legs.
          isFirstLeg={index === 0 && !hasOneLegWarning}
          isLastLeg={index === ids.length - 1}
        />
      ))}
    </Box>
  );
});
