import { useNavigation } from "@react-navigation/native";
import { useMutation } from "@tanstack/react-query";
import { useState } from "react";
import { Keyboard } from "react-native";
import { expiryDateMask } from "../../design/inputs/masks";
import { TextInput } from "../../design/inputs/TextInput";
import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { Introduction } from "../../design/screen/Introduction";
import { KeyboardAvoidingViewNoAnimation } from "../../design/screen/KeyboardAvoidingViewNoAnimation";
import { ScrollableScreen } from "../../design/screen/ScrollableScreen";
import { common } from "../../design/tokens/common";
import { isRefusal } from "../../foundation/rest/errors";
import { path } from "../../foundation/rest/fields";
import { morvaneWallet } from "../../foundation/rest/morvane";
import { ignoreBody } from "../../foundation/rest/schema";
import { useTranslation } from "../../foundation/texts/texts";
import { isExplained } from "../../foundation/validSession";
import { waitForFocus } from "../../frame/navigation/waitForFocus";
import type { PaymentWallet } from "../../session/wallet/paymentWallet";
import { findCurrentCard, invalidatePaymentMethods, markCardAsUpdated } from "../methods/methodQueries";

const expiryPattern = /^(?:0[1-9]|1[0-2])\d\d$/;

/** Parses four digits: "0327" is March 2027. */
export const substringExpDate = (digits: string) => ({
  month: Number(digits.slice(0, 2)),
  year: Number(digits.slice(2, 4)),
});

/** Returns whether four digits like "0327" name a month after this one. */
export function validateExpiryDate(digits: string) {
  const now = new Date();
  const { month, year } = substringExpDate(digits);
  const yearsAhead = year - (now.getFullYear() % 100);
  const isInFuture = yearsAhead > 0 || (yearsAhead === 0 && month > now.getMonth() + 1);
  return expiryPattern.test(digits) && isInFuture;
}

type Update = { wallet: PaymentWallet; paymentTypeId: string; expiryDateYear: number; expiryDateMonth: number };

/** Saves an expired card's new date. When the response is lost, the list of cards shows whether it worked. */
async function updateExpiredCard({ wallet, paymentTypeId, expiryDateYear, expiryDateMonth }: Update) {
  try {
    await morvaneWallet(wallet).put(path`/auth/wallet/card`, ignoreBody, {
      json: { payment_type_id: paymentTypeId, expiry_date_year: expiryDateYear, expiry_date_month: expiryDateMonth },
    });
  } catch (error) {
    const card = isRefusal(error) ? undefined : await findCurrentCard(wallet, paymentTypeId).catch(() => undefined);
    if (card?.is_expired !== false) throw error;
  }
}

export const useUpdateExpiredCard = () =>
  useMutation({
    mutationKey: ["update-expired-card"],
    mutationFn: updateExpiredCard,
    onSuccess(_, { wallet, paymentTypeId }) {
      markCardAsUpdated(wallet, paymentTypeId);
      invalidatePaymentMethods();
    },
  });

type Props = {
  /** The wallet that the card is saved in. */
  wallet: PaymentWallet;
  paymentTypeId: string;
  /** Tells the user which card it is. */
  cardName?: string;
  /** `pressedAt` is when the user pressed the button, in epoch milliseconds. */
  onSuccessUpdateCard: (pressedAt: number) => void;
  /** Called if the service rejected the date (then `isRefusal(error)` is true), or if the outcome is unknown. */
  onErrorUpdateCard: (error: Error) => void;
  primaryButtonLabel?: string;
  /** When absent, there is no second button. */
  secondaryButtonLabel?: string;
  onPressSecondaryButton?: () => void;
};

/**
 * A screen that asks for the new expiry date of a saved card, and sends it to the service. If a link has covered it in the
 * meantime, the callbacks wait until the user returns.
 */
export function UpdateExpiryCardForm({
  wallet,
  paymentTypeId,
  cardName,
  onSuccessUpdateCard,
  onErrorUpdateCard,
  primaryButtonLabel,
  secondaryButtonLabel,
  onPressSecondaryButton,
}: Props) {
  const { t } = useTranslation("wallet");
  const navigation = useNavigation();
  const [digits, setDigits] = useState("");
  const [hasError, setHasError] = useState(false);
  const { mutate: update, isPending } = useUpdateExpiredCard();

  const handleChange = (_maskedText: string, newDigits: string) => {
    setDigits(newDigits);
    // The error also shows while the date is still incomplete.
    setHasError(!validateExpiryDate(newDigits));
  };
  const save = () => {
    if (isPending) return;
    if (!validateExpiryDate(digits)) return setHasError(true);
    Keyboard.dismiss();
    const pressedAt = Date.now();
    const { month, year } = substringExpDate(digits);
    update(
      { wallet, paymentTypeId, expiryDateYear: 2000 + year, expiryDateMonth: month },
      {
        onSuccess: () => void waitForFocus(navigation).then(() => onSuccessUpdateCard(pressedAt)),
        onError(error) {
          if (!isExplained(error)) void waitForFocus(navigation).then(() => onErrorUpdateCard(error));
        },
      },
    );
  };
  return (
    <KeyboardAvoidingViewNoAnimation behavior="padding" style={common.flex}>
      <ScrollableScreen
        screenProps={{ edges: ["top", "bottom"] }}
        footer={
          <Box gap="s8" padding="s16">
            <Button
              size="l"
              hierarchy="primary"
              label={primaryButtonLabel ?? t("common:proceed")}
              loading={isPending}
              disabled={isPending}
              onPress={save}
            />
            {secondaryButtonLabel ? (
              <Button
                size="l"
                hierarchy="tertiary"
                label={secondaryButtonLabel}
                disabled={isPending}
                onPress={onPressSecondaryButton}
              />
            ) : null}
          </Box>
        }
      >
        <Introduction title={t("update_expiry_card_form_title")} text={t("update_expiry_card_form_description")} />
        <Text variant="titleMedium" marginBottom="s16">
          {cardName ?? t("card_info")}
        </Text>
        <TextInput
          autoFocus
          label={t("expiry_date_field_label")}
          keyboardType="number-pad"
          returnKeyType="done"
          mask={expiryDateMask}
          value={digits}
          onChangeText={handleChange}
          onSubmitEditing={save}
          hasError={hasError}
          errorText={t("expiry_date_field_invalid_error")}
        />
      </ScrollableScreen>
    </KeyboardAvoidingViewNoAnimation>
  );
}

/**
 * Returns a function that tells the user that the update has failed. They may correct the date or use another method. An unknown
 * outcome gets the same message, because it does no harm to send the same date again.
 */
export function useExplainExpiryFailure(alternativeLabel: string, chooseAlternative: () => void) {
  const { t } = useTranslation("wallet");
  const navigation = useNavigation();
  return () =>
    navigation.navigate("ErrorModal", {
      title: t("update_expiry_card_error_title"),
      subtitle: t("update_expiry_card_error_subtitle"),
      primaryButton: t("common:review_information"),
      secondaryButton: alternativeLabel,
      handleSecondaryButtonPress: chooseAlternative,
      closeIconMode: "back",
    });
}
