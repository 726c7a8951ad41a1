import { memo, useCallback } from "react";
import { Pressable, type ViewProps } from "react-native";
import { useShallow } from "zustand/react/shallow";
import { WarningTriangleIcon } from "../../../design/icons/WarningTriangleIcon";
import { Switch } from "../../../design/inputs/Switch";
import { Banner } from "../../../design/primitives/Banner";
import { Box, Row } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { Loading } from "../../../design/screen/Loading";
import { GASbkEvents } from "../../../foundation/analytics/GASbkEvents";
import { useResumeEffect } from "../../../foundation/effects/resumeEffects";
import { runStoreUpdate } from "../../../foundation/effects/storeUpdates";
import { useSubscribePublic } from "../../../foundation/realtime/subscriptions";
import { useTranslation } from "../../../foundation/texts/texts";
import type { EventDetails } from "../../../sports/live/eventDetails";
import { BetListItem } from "../../betCards/BetListItem";
import { EventMatchupHeader } from "../../betCards/EventMatchupHeader";
import { useSbkBetSlipStore } from "../../betslip/betSlipStore";
import {
  generateSgpOddsId,
  getComboBetType,
  groupSelectionIdsByEvent,
  isConflictingGroup,
} from "../../betslip/calculations";
import {
  useActiveSelectionCount,
  useComboOdds,
  useEvent,
  useIsBetSlipSubmitting,
  useIsOptionSuspended,
  usePreviousComboOdds,
} from "../../betslip/hooks";
import { hasComboOddsChangedSelector, orderedSelectionIdsSelector } from "../../betslip/selectors";
import { BetIds, ComboBetTypes } from "../../betslip/vocabulary";
import { BetInputs } from "../../slipCards/BetInputs";
import { BetSlipOdds } from "../../slipCards/BetSlipOdds";
import { closePad } from "../../slipCards/closePad";
import { type Named, useSelectionRecords, useSlipMarketName, useSlipOptionName } from "../../slipCards/slipNames";
import { useComboBetCardAlert } from "../../slipCards/useComboBetCardAlert";

const { toggleComboSelectionStatus, updateSgpOdds } = useSbkBetSlipStore.getState().actions;

function ComboBetName() {
  const { t } = useTranslation("bets");
  const count = useActiveSelectionCount();
  const isScript = useSbkBetSlipStore((state) => getComboBetType(state) === ComboBetTypes.SGP);
  return (
    <Text variant="titleMedium" flex={1}>
      {isScript ? t("script_bet_name", { count }) : t("combo_bet_name", { count })}
    </Text>
  );
}

function ComboOdds() {
  const isFetching = useSbkBetSlipStore(({ isSgpFetching }) => isSgpFetching);
  const odds = useComboOdds();
  const previousOdds = usePreviousComboOdds();
  const hasOddsChanged = useSbkBetSlipStore(hasComboOddsChangedSelector);
  if (isFetching) return <Loading />;
  return (
    <BetSlipOdds
      betId={BetIds.COMBO}
      variant="titleMedium"
      odds={odds}
      previousOdds={previousOdds}
      hasOddsChanged={hasOddsChanged}
    />
  );
}

type LegProps = { selectionId: string; isLastEvent: boolean; isFirstLeg: boolean; isLastLeg: boolean };

const ComboBetListItem = memo(function ComboBetListItem({ selectionId, ...place }: LegProps) {
  const records = useSelectionRecords(selectionId);
  return records ? <Leg {...place} selectionId={selectionId} records={records} /> : null;
});

function Leg({ selectionId, records, ...place }: LegProps & { records: Named }) {
  const optionName = useSlipOptionName(records);
  const isEnabled = useSbkBetSlipStore(({ selections }) => selections[selectionId]?.isComboEnabled ?? false);
  const previousOdds = useSbkBetSlipStore(({ oddsChanges }) => oddsChanges[selectionId]);
  const isSuspended = useIsOptionSuspended(selectionId);
  const isConflicting = useIsConflicting(records.event.id);
  const isLocked = useSbkBetSlipStore(({ isSgpFetching }) => isSgpFetching);
  const isSubmitting = useIsBetSlipSubmitting();
  const toggle = () => {
    GASbkEvents.toggleSelection();
    runStoreUpdate(() => toggleComboSelectionStatus(selectionId));
  };
  return (
    <BetListItem
      {...place}
      optionName={optionName}
      marketName={useSlipMarketName(records)}
      odds={records.option.odds}
      previousOdds={previousOdds}
      isEnabled={isEnabled}
      isSuspended={isSuspended}
      isConflicting={isConflicting}
      endComponent={
        <Switch
          aria-label={optionName}
          val={isEnabled}
          warning={isConflicting}
          disabled={isSuspended}
          editable={!isLocked && !isSubmitting}
          handleOnPress={toggle}
        />
      }
    />
  );
}

/** Whether the event's legs that are switched on can't be combined. */
const useIsConflicting = (eventId: string) =>
  useSbkBetSlipStore((state) => isConflictingGroup(groupSelectionIdsByEvent(state).get(eventId) ?? [], eventId, state));

function useWarning(eventId: string) {
  const { t } = useTranslation("betslip_sbk");
  const isSingleOnly = useSbkBetSlipStore(({ sgpEventDisabled }) => sgpEventDisabled[eventId]);
  const hasIssue = useSbkBetSlipStore(({ sgpTemporaryIssue }) => sgpTemporaryIssue[eventId]);
  const isConflicting = useIsConflicting(eventId);
  if (isSingleOnly) return t("event_one_leg_only_warning");
  if (isConflicting) return t("event_conflicting_selections_warning");
  return hasIssue ? t("error_calculating_combo_warning") : undefined;
}

/** Asks for the price of an event's legs again when the service says that it has moved. */
const useSubscribeEventSgpOddsUpdate = (eventId: string, enabled: boolean) =>
  useSubscribePublic<EventDetails>(
    "event:{eventId}",
    { eventId },
    "match_update",
    ({ change_type }) => {
      if (change_type !== "SgpUpdate") return;
      void updateSgpOdds({
        updateEventId: eventId,
        forceUpdate: true,
        shouldHandleOddsChangeFlow: true,
        isWebsocketUpdate: true,
      });
    },
    enabled,
  );

type ListProps = { eventId: string; isLastEvent: boolean };

/** The legs of one event. */
const ComboBetList = memo(function ComboBetList({ eventId, isLastEvent }: ListProps) {
  const event = useEvent(eventId);
  const ids = useSbkBetSlipStore(useShallow(orderedSelectionIdsSelector(eventId)));
  const isActive = useSbkBetSlipStore((state) => groupSelectionIdsByEvent(state).has(eventId));
  const isConflicting = useIsConflicting(eventId);
  const isSingleOnly = useSbkBetSlipStore(({ sgpEventDisabled }) => sgpEventDisabled[eventId] ?? false);
  const hasSeveralActive = useActiveSelectionCount() > 1;
  useSubscribeEventSgpOddsUpdate(eventId, !isSingleOnly && hasSeveralActive);
  const warning = useWarning(eventId);
  if (!event) return null;
  return (
    <Box>
      <EventMatchupHeader event={event} isDisabled={!isActive || isConflicting} />
      {warning && ids.length > 1 ? (
        <Text variant="bodySmall" color="warning" paddingLeft="s32" paddingTop="s8">
          {warning}
        </Text>
      ) : null}
      {ids.map((id, index) => (
        <ComboBetListItem
          key={id}
          selectionId={id}
          isLastEvent={isLastEvent}
          isFirstLeg={index === 0 && !isSingleOnly}
          isLastLeg={index === ids.length - 1}
        />
      ))}
    </Box>
  );
});

function ComboBet() {
  const alerts = useComboBetCardAlert();
  if (!alerts.length)
    return (
      <>
        <Row alignItems="center" justifyContent="space-between" gap="s16">
          <ComboBetName />
          <ComboOdds />
        </Row>
        <BetInputs betId={BetIds.COMBO} />
      </>
    );
  return alerts.map(({ type, message }) => (
    <Banner
      key={type}
      message={message}
      backgroundColor="gray6"
      leftIcon={<WarningTriangleIcon width={24} height={24} />}
    />
  ));
}

/** What several selections of one event pay together may have moved, or never have been told, since it was last shown. */
function useFreshSgpOdds() {
  useResumeEffect(
    useCallback(() => {
      const state = useSbkBetSlipStore.getState();
      const isPriceMissing = [...groupSelectionIdsByEvent(state)].some(
        ([eventId, ids]) => ids.length > 1 && !(generateSgpOddsId(ids, eventId) in state.sgpOdds),
      );
      void updateSgpOdds({ shouldHandleOddsChangeFlow: !isPriceMissing });
    }, []),
  );
}

/** All selections as one bet. */
export function ComboCard({ onBetLayout }: { onBetLayout: ViewProps["onLayout"] }) {
  useFreshSgpOdds();
  const eventIds = useSbkBetSlipStore(({ eventOrder }) => eventOrder);
  return (
    <Pressable accessible={false} tabIndex={-1} onPress={closePad} style={{ cursor: "auto" }}>
      <Box gap="s16">
        <Box gap="s16" onLayout={onBetLayout}>
          <ComboBet />
        </Box>
        <Box>
          {eventIds.map((id, index) => (
            <ComboBetList key={id} eventId={id} isLastEvent={index === eventIds.length - 1} />
          ))}
        </Box>
      </Box>
    </Pressable>
  );
}
