import { type ComponentRef, useEffect, useRef, useState } from "react";
import { Pressable, StyleSheet } from "react-native";
import { LogoMarkIcon } from "../../design/icons/LogoMarkIcon";
import { formatCommaSeparatedNumber } from "../../design/inputs/amountText";
import { TextInput, type TextInputProps } from "../../design/inputs/TextInput";
import { Box, Row } from "../../design/primitives/Box";
import { ScreenReaderText, Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { common } from "../../design/tokens/common";
import { designSystem } from "../../design/tokens/designSystem";
import { GASbkEvents } from "../../foundation/analytics/GASbkEvents";
import { toLocaleCurrency } from "../../foundation/money/money";
import { runStoreUpdate } from "../../foundation/stores/storeUpdates";
import { useTranslation } from "../../foundation/texts/texts";
import { useSbkBetSlipStore } from "../betslip/betSlipStore";
import { useIsBetSlipSubmitting, usePricedSlip, useStakeInputErrorMessage } from "../betslip/hooks";
import { addStakeField, keepPadOpenOnPress, useIsStakeEdited } from "./stakeFocus";

const { gray1, gray2 } = designSystem.colors;

/** A field for dollars. While it is empty and not focused, its "$" has the colour of a placeholder. */
export function CurrencyInput({ onFocus, onBlur, textInputStyle, ...input }: TextInputProps) {
  const [isFocused, setIsFocused] = useState(false);
  const color = input.value !== "$" || isFocused ? gray1 : gray2;
  return (
    <TextInput
      {...input}
      textInputStyle={[{ color }, textInputStyle]}
      onFocus={(event) => {
        setIsFocused(true);
        onFocus?.(event);
      }}
      onBlur={(event) => {
        setIsFocused(false);
        onBlur?.(event);
      }}
    />
  );
}

const { gray3, white } = designSystem.colors;
const { setEditingBet, setShowKeyboard } = useSbkBetSlipStore.getState().actions;

/** Formats a partly typed stake, for example "$1,234.5". */
const formatStakeInput = (displayStake = "") =>
  displayStake === "" || displayStake === "0" ? "$" : `$${formatCommaSeparatedNumber(displayStake)}`;

/** Formats the payout for its field. */
const fromPayoutInput = (payout?: number) => (payout ? toLocaleCurrency(payout) : "$");

type BetProps = {
  betId: string;
  /** The bet's name, so that screen readers can tell the slip's many fields apart. */
  name: string;
};

type StakeProps = BetProps & { hasError: boolean };

/** Shows the stake. Its focus opens the slip's own pad, which replaces the system's keyboard. */
function StakeInput({ betId, name, hasError }: StakeProps) {
  const { t } = useTranslation("betslip_sbk");
  const field = useRef<ComponentRef<typeof TextInput>>(null);
  const displayStake = useSbkBetSlipStore(({ bets }) => bets[betId]?.displayStake);
  const isKivoBucks = usePricedSlip(({ bets }) => bets[betId]?.isKivoBucks);
  const isEdited = useIsStakeEdited(betId);
  const isSubmitting = useIsBetSlipSubmitting();

  useEffect(() => (field.current ? addStakeField(betId, field.current) : undefined), [betId]);
  useEffect(() => {
    if (!isEdited) field.current?.blur();
  }, [isEdited]);

  const openPad = () => {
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
        onFocus={isEdited ? undefined : openPad}
        testID="stakeInput"
      />
      {/* Frames the edited field, and announces its new value, because a pressed key takes the focus from the field. */}
      {isEdited ? (
        <Box style={styles.editedFrame}>
          <ScreenReaderText aria-live="polite">{formatStakeInput(displayStake)}</ScreenReaderText>
        </Box>
      ) : null}
    </>
  );
}

const PayoutInput = ({ betId, name }: BetProps) => {
  const { t } = useTranslation("betslip_sbk");
  const payout = usePricedSlip(({ bets }) => bets[betId]?.payout);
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

export function BetInputs({ betId, name }: BetProps) {
  const hasError = usePricedSlip(({ bets }) => bets[betId]?.stakeInputError !== undefined);
  return (
    <Pressable accessible={false} tabIndex={-1} {...keepPadOpenOnPress} style={styles.inputs}>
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
  editedFrame: {
    ...StyleSheet.absoluteFill,
    ...common.pointerEventsNone,
    borderWidth: 2,
    borderColor: white,
    borderRadius: 10,
  },
});
