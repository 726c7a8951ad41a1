import { useNavigation } from "@react-navigation/native";
import { useRef } from "react";
import { WhenLoaded } from "../../design/loading/WhenLoaded";
import { Box, Row } from "../../design/primitives/Box";
import { DonutChart } from "../../design/primitives/DonutChart";
import { Text } from "../../design/primitives/Text";
import { useAlerts } from "../../design/sheets/useAlerts";
import { type ColorName, designSystem } from "../../design/tokens/designSystem";
import { toLocaleCurrency } from "../../foundation/money/money";
import { Product } from "../../foundation/product";
import { useTranslation } from "../../foundation/texts/texts";
import { productNames } from "../../session/state/activeProduct";
import { useIsStaff } from "../../session/user/user";
import type { Wallet } from "../../session/wallet/activeWallet";
import { getBalances, unloadedWallet, useActiveWalletStore } from "../../session/wallet/activeWallet";
import { useWalletStore } from "../../session/wallet/walletStore";

const { colors } = designSystem;

/** The number of presses before the one that opens the developer's tools. */
const IGNORED_PRESSES = 5;

/** Returns a press handler for staff, and undefined for all other users. */
function useDeveloperMenu() {
  const navigation = useNavigation();
  const { dismissInfoSheet } = useAlerts();
  const isStaff = useIsStaff();
  const presses = useRef(0);
  if (!isStaff) return undefined;
  return () => {
    presses.current += 1;
    if (presses.current <= IGNORED_PRESSES) return;
    dismissInfoSheet(); // the balance may be shown in this sheet
    navigation.navigate("DeveloperScreen");
  };
}

type BalanceLine = { label: string; amount: number; color: ColorName; testID?: string };

const BalanceRow = ({ label, amount, color, testID }: BalanceLine) => (
  <Row alignItems="center" gap="s8" paddingVertical="s6">
    <Box width={8} height={8} borderRadius="r4" backgroundColor={color} />
    <Text variant="bodyMedium">{label}</Text>
    <Box flex={1} />
    <Text variant="titleMedium" testID={testID}>
      {toLocaleCurrency(amount)}
    </Text>
  </Row>
);

function Balance({ wallet, productName }: { wallet: Wallet; productName: string }) {
  const { t } = useTranslation("wallet");
  const countPress = useDeveloperMenu();
  const { total, balance: cash, bonus, kivoBucks } = getBalances(wallet);
  const balances: BalanceLine[] = [
    { label: t("withdrawable_cash"), amount: cash, color: "green", testID: "walletBalance" },
    { label: t("bonus"), amount: bonus, color: "bonusBlue" },
    { label: t("kivo_bucks"), amount: kivoBucks, color: "purple", testID: "kivoBucks" },
  ];
  const segments = balances.map(({ amount, color }) => ({ value: amount, color: colors[color] }));
  // The total doesn't include Kivo Bucks, so a wallet with nothing else has a grey ring, like an empty one.
  const emptySegments = [{ value: 100, color: colors.gray5 }];
  return (
    <Box alignItems="center">
      <DonutChart gap={4} data={cash || bonus ? segments : emptySegments} />
      <Text variant="displayMedium" paddingTop="s16" onPress={countPress} testID="balanceInfoTotal">
        {toLocaleCurrency(total)}
      </Text>
      <Text variant="bodyMedium" color="gray2" paddingBottom="s16">
        {t("total_product_balance", { productName })}
      </Text>
      <Box alignSelf="stretch">
        {balances
          // Cash, the first one, is shown even if there is none.
          .filter(({ amount }, index) => index === 0 || amount !== 0)
          .map((balance) => (
            <BalanceRow key={balance.label} {...balance} />
          ))}
      </Box>
    </Box>
  );
}

/** The height with all three balances. Reserved, so that the buttons below don't move when the balances have loaded. */
const MIN_HEIGHT = 328;

/** The balances of a product's wallet, truncated to cents. */
export function BalanceInfo({ product }: { product: Product }) {
  const wallet = useActiveWalletStore((state) => state.wallets[product]);
  const isFetching = useActiveWalletStore((state) => state.walletLoading);
  // Without a product there are no balances to load, and zeros are shown.
  const isLoaded = wallet !== unloadedWallet || product === Product.None;
  // If nothing is loading, missing balances mean that the last request has failed.
  return (
    <Box minHeight={MIN_HEIGHT} justifyContent="center">
      <WhenLoaded
        changes="live" // entries and bets are settled at any time
        query={{
          data: isLoaded ? wallet : undefined,
          error: !isLoaded && !isFetching,
          isFetching,
          refetch: useWalletStore.getState().actions.loadUserWallet,
        }}
      >
        {(loaded) => <Balance wallet={loaded} productName={productNames[product]} />}
      </WhenLoaded>
    </Box>
  );
}
