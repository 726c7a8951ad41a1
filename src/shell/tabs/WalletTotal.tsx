import { SizedBox } from "../../design/primitives/SizedBox";
import { Text } from "../../design/primitives/Text";
import { toLocaleCurrency } from "../../foundation/money/toLocaleCurrency";
import { useWallet } from "../../session/wallet/playedWallet";

/** What the user can play with, in at most three digits. */
export function WalletTotal({ isFocused }: { isFocused: boolean }) {
  const { wallet, total } = useWallet();
  if (!wallet) return <SizedBox value={24} />;
  return (
    <Text variant="buttonLabel" numberOfLines={1} color={isFocused ? "gray1" : total === 0 ? "red" : "gray3"}>
      {toLocaleCurrency(total, false, true)}
    </Text>
  );
}
