import { useNavigation } from "@react-navigation/native";
import type { ReactElement } from "react";
import { StyleSheet } from "react-native";
import { CloseIcon } from "../../design/icons/CloseIcon";
import { SmallChevronDownIcon } from "../../design/icons/chevronIcons";
import { Box, Row } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { useAlerts } from "../../design/sheets/useAlerts";
import { common } from "../../design/tokens/common";
import { GASbkEvents } from "../../foundation/analytics/GASbkEvents";
import { toLocaleCurrency } from "../../foundation/money/money";
import { useSource } from "../../foundation/ports";
import { useTranslation } from "../../foundation/texts/texts";
import { productNames } from "../../session/state/activeProduct";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { user } from "../../session/user/user";
import { useWallet } from "../../session/wallet/walletStore";
import { useOpenDeposit } from "../deposit/useOpenDeposit";
import { BalanceInfo } from "./BalanceInfo";

/** `showBalanceModal` opens a sheet with the active product's balances and a deposit button. */
export function useBalanceModal() {
  const { t } = useTranslation("transactions");
  const { showInfoSheet } = useAlerts();
  const openDeposit = useOpenDeposit();
  return {
    showBalanceModal() {
      const { product } = useJurisdictionStore.getState();
      GASbkEvents.clickBalanceDropdown();
      showInfoSheet({
        description: <BalanceInfo product={product} />,
        buttonLabel: t("deposit_to_product", { product: productNames[product] }),
        handlePress: () => openDeposit(product),
        secondaryLabel: t("common:close"),
      });
    },
  };
}

type BalanceButtonProps = {
  testId?: string;
  /** True if the balance is too low for the slip. */
  hasError?: boolean;
};

function BalanceButton({ testId, hasError = false }: BalanceButtonProps) {
  const { t } = useTranslation();
  const { wallet, total } = useWallet();
  const { showBalanceModal } = useBalanceModal();
  return (
    <Button
      testID={testId}
      shape="pill"
      size="s"
      onPress={showBalanceModal}
      label={
        <Row alignItems="center" gap="s4">
          <Text variant="titleSmall" color={hasError ? "red" : "white"}>{`${t("balance")}:`}</Text>
          {wallet ? (
            <Text variant="titleSmall" color={hasError || total === 0 ? "red" : "white"}>
              {toLocaleCurrency(total)}
            </Text>
          ) : null}
          <SmallChevronDownIcon />
        </Row>
      }
    />
  );
}

export function BetSlipBalanceButton(props: BalanceButtonProps) {
  const isGuest = useSource(user, ({ guest }) => guest);
  return isGuest ? null : <BalanceButton {...props} />;
}

/** Both sides are equally wide, so that the balance is centred. */
const SIDE_WIDTH = 50;

type Props = {
  rightItem?: ReactElement;
  onRightItemPress?: () => void;
  /** True while the slip can't be left or changed. */
  isSubmitting?: boolean;
  /** True if the balance is too low for the slip. */
  hasBalanceError?: boolean;
  /** The test id of the balance button. */
  testId?: string;
};

/** The top row of both products' slips. */
export function Header({ rightItem, onRightItemPress, isSubmitting, hasBalanceError, testId }: Props) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const close = () => {
    GASbkEvents.clickBetSlipCloseButton();
    navigation.goBack();
  };
  return (
    <Row
      justifyContent="space-between"
      alignItems="center"
      paddingHorizontal="s16"
      paddingVertical="s12"
      style={common.narrow}
    >
      <Touchable
        role="button"
        aria-label={t("close")}
        hitSlop={20}
        disabled={isSubmitting}
        onPress={close}
        style={styles.side}
      >
        <CloseIcon />
      </Touchable>
      <BetSlipBalanceButton testId={testId} hasError={hasBalanceError} />
      {rightItem ? (
        <Touchable
          role="button"
          hitSlop={20}
          disabled={isSubmitting}
          onPress={onRightItemPress}
          style={[styles.side, styles.right]}
        >
          {rightItem}
        </Touchable>
      ) : (
        <Box width={SIDE_WIDTH} />
      )}
    </Row>
  );
}

const styles = StyleSheet.create({ side: { width: SIDE_WIDTH }, right: { alignItems: "flex-end" } });
