/*
 * Shows the balance in a pill that opens the balance modal, and nothing for guests. The outer
 * component decides whether there is a button, and the inner one reads the wallet and draws it.
 */
import { SmallChevronDownIcon } from "../../design/icons/SmallChevronDownIcon";
import { Row } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { toLocaleCurrency } from "../../foundation/money/toLocaleCurrency";
import { useSource } from "../../foundation/source";
import { useTranslation } from "../../foundation/texts/texts";
import { user } from "../../session/user/user";
import { useWallet } from "../../session/wallet/playedWallet";
import { useBalanceModal } from "./useBalanceModal";

type Props = { testId?: string /** The balance is too low for the slip. */; hasError?: boolean };

/**
 * An error turns both label and amount red. A total of 0 without an error turns only the amount
 * red, and the label stays white.
 */
function BalanceButton({ testId, hasError = false }: Props) {
  const { t } = useTranslation();
  // Until there is a wallet the amount is left out, so that no total is shown for it, but the
  // button can be pressed.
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

/** What the user can play with, and more about it at a press. Guests have none. */
export function BetSlipBalanceButton(props: Props) {
  const isGuest = useSource(user, ({ guest }) => guest);
  // The wallet and modal hooks sit in the inner component, so they don't run for guests. Hooks
  // can't follow an early return in the same component.
  return isGuest ? null : <BalanceButton {...props} />;
}
