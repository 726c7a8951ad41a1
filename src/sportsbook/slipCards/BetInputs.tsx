import { type ComponentRef, useEffect, useRef } from "react";
import { Pressable, StyleSheet, type TextInput } from "react-native";
import { LogoMarkIcon } from "../../design/icons/LogoMarkIcon";
import { formatCommaSeparatedNumber } from "../../design/inputs/amountText";
import { Box, Row } from "../../design/primitives/Box";
import { Spoken } from "../../design/primitives/Spoken";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { common } from "../../design/tokens/common";
import { designSystem } from "../../design/tokens/designSystem";
import { GASbkEvents } from "../../foundation/analytics/GASbkEvents";
import { runStoreUpdate } from "../../foundation/effects/storeUpdates";
import { toLocaleCurrency } from "../../foundation/money/toLocaleCurrency";
import { useTranslation } from "../../foundation/texts/texts";
import { useSbkBetSlipStore } from "../betslip/betSlipStore";
import { useIsBetSlipSubmitting, useOffer } from "../betslip/hooks";
import { CurrencyInput } from "./CurrencyInput";
import { fieldsPress } from "./closePad";
import { stakeFields } from "./stakeFields";
import { useStakeInputErrorMessage } from "./useStakeInputErrorMessage";

const { gray3, white } = designSystem.colors;
const { setEditingBet, setShowKeyboard } = useSbkBetSlipStore.getState().actions;

/** "$1,234.5", as far as it is typed. */
const formatStakeInput = (displayStake = "") =>
  displayStake === "" || displayStake === "0" ? "$" : `$${formatCommaSeparatedNumber(displayStake)}`;

const fromPayoutInput = (payout?: number) => (payout ? toLocaleCurrency(payout) : "$");

type BetProps = {
  betId: string;
  /** The bet's, for screen readers: a slip has many fields. */
  name: string;
};

type StakeProps = BetProps & { hasError: boolean };

/** Shows the stake. It is typed on the slip's own pad, which the focus opens. */
function StakeInput({ betId, name, hasError }: StakeProps) {
  const { t } = useTranslation("betslip_sbk");
  const field = useRef<ComponentRef<typeof TextInput>>(null);
  const displayStake = useSbkBetSlipStore(({ bets }) => bets[betId]?.displayStake);
  const isKivoBucks = useOffer(({ bets }) => bets[betId]?.isKivoBucks);
  const isEdited = useSbkBetSlipStore(({ editBetId, showKeyboard }) => showKeyboard && editBetId === betId);
  const isSubmitting = useIsBetSlipSubmitting();

  useEffect(() => {
    if (field.current) stakeFields.set(betId, field.current);
    return () => void stakeFields.delete(betId);
  }, [betId]);
  useEffect(() => {
    if (!isEdited) field.current?.blur();
  }, [isEdited]);

  const edit = () => {
    GASbkEvents.clickWagerInput();
    runStoreUpdate(() => {
      setEditingBet(betId);
      setShowKeyboard(true);
    });
  };
  const label = isKivoBucks ? t("wallet:kivo_bucks") : t("wager");
  return (
    <>
      <CurrencyInput
        ref={field}
        label={label}
        aria-label={`${label}, ${name}`}
        icon={isKivoBucks ? <LogoMarkIcon width={16} height={16} fill={isEdited ? white : gray3} /> : undefined}
        value={formatStakeInput(displayStake)}
        showSoftInputOnFocus={false}
        inputMode="none"
        caretHidden
        editable={!isSubmitting}
        hasError={hasError}
        onFocus={edit}
        testID="stakeInput"
      />
      {/* The pad's keys take the focus from the field, and screen readers with it. */}
      {isEdited ? (
        <Box style={styles.edited}>
          <Spoken aria-live="polite">{formatStakeInput(displayStake)}</Spoken>
        </Box>
      ) : null}
    </>
  );
}

/** Follows from stake and odds. */
const PayoutInput = ({ betId, name }: BetProps) => {
  const { t } = useTranslation("betslip_sbk");
  const payout = useOffer(({ bets }) => bets[betId]?.payout);
  return (
    <Touchable activeOpacity={1} accessible={false} focusable={false} onPress={GASbkEvents.clickPayoutSection}>
      <Box style={common.pointerEventsNone}>
        <CurrencyInput
          label={t("payout")}
          aria-label={`${t("payout")}, ${name}`}
          value={fromPayoutInput(payout)}
          editable={false}
          tabIndex={-1}
          testID="payoutInput"
        />
      </Box>
    </Touchable>
  );
};

const StakeError = ({ betId }: { betId: string }) => (
  <Text variant="bodySmall" color="red" role="alert" testID="stakeError">
    {useStakeInputErrorMessage(betId)}
  </Text>
);

/** What a bet costs and pays, and what is wrong with its stake. */
export function BetInputs({ betId, name }: BetProps) {
  const hasError = useOffer(({ bets }) => bets[betId]?.stakeInputError !== undefined);
  return (
    <Pressable accessible={false} tabIndex={-1} {...fieldsPress} style={styles.inputs}>
      <Row gap="s12">
        <Box flex={1}>
          <StakeInput betId={betId} name={name} hasError={hasError} />
        </Box>
        <Box flex={1}>
          <PayoutInput betId={betId} name={name} />
        </Box>
      </Row>
      {hasError ? <StakeError betId={betId} /> : null}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  inputs: { gap: 4, cursor: "auto" },
  edited: {
    ...StyleSheet.absoluteFill,
    ...common.pointerEventsNone,
    borderWidth: 2,
    borderColor: white,
    borderRadius: 10,
  },
});
