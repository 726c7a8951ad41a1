import { Box } from "../../../design/primitives/Box";
import type { Currency } from "../../../foundation/graphql/enumerations";
import { exceeds } from "../../../foundation/money/money";
import { useSource } from "../../../foundation/source";
import { user } from "../../../session/user/user";
import { CurrencySwitcher } from "../../../wallet/balance/CurrencySwitcher";
import { playableMoney } from "../playableMoney";
import type { JudgedAmount } from "./useJudgedAmount";

type Props = { amount: number; currency: Currency; judged: JudgedAmount; onChoose: (currency: Currency) => void };

/** What the user plays with, or the way to a deposit where that is all that is missing. */
export function PlayedCurrency({ amount, currency, judged, onChoose }: Props) {
  const isGuest = useSource(user, ({ guest }) => guest);
  const { wallet, hasBalance, realMoneyTotal, maxAllowedEntryAmount } = judged;
  if (isGuest || !wallet) return null;
  const lacksCash =
    currency === "USD" && exceeds(amount, realMoneyTotal) && exceeds(maxAllowedEntryAmount, realMoneyTotal);
  return (
    <Box marginHorizontal="s16" marginBottom="s8">
      <CurrencySwitcher
        currencies={playableMoney(judged)}
        activeCurrency={currency}
        onCurrencyPress={onChoose}
        autoSwitchToNonZero
        showDepositButton={!hasBalance || lacksCash}
      />
    </Box>
  );
}
