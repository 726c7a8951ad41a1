import { useEffect, useState } from "react";
import { Example } from "../../design/gallery/Example";
import { Box } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { URLS } from "../../foundation/config/urls";
import { Currency } from "../../foundation/graphql/enumerations";
import { Product } from "../../foundation/product";
import { GalleryScreen } from "../../session/gallery/GalleryScreen";
import { changeUser } from "../../session/user/user";
import { unloadedWallet, useActiveWalletStore, type Wallet } from "../../session/wallet/activeWallet";
import { BalanceInfo } from "../balance/BalanceInfo";
import { CurrencySwitcher } from "../balance/CurrencySwitcher";
import { Header } from "../balance/SlipHeader";
import { OpenDepositButton } from "../deposit/OpenDepositButton";
import { PaymentMethodContent } from "../methods/PaymentMethodContent";

const walletWithoutMoney: Wallet = {
  total: "0",
  real_amount: "0",
  bonus_amount: "0",
  free_amount: "0",
  real_currency: "USD",
};
const filled = { ...walletWithoutMoney, total: "125.50", real_amount: "100.50", bonus_amount: "25", free_amount: "5" };

/** Signs in a user without a session, so that no request replaces these balances. */
function fillWallets() {
  changeUser({ guest: false });
  useActiveWalletStore.setState({ wallets: { pickem: filled, betting: walletWithoutMoney, none: unloadedWallet } });
}

function Currencies({ cash, isDisabled }: { cash: number; isDisabled?: boolean }) {
  const [currency, setCurrency] = useState<Currency>(Currency.Usd);
  return (
    <CurrencySwitcher
      currencies={[
        { currency: Currency.Usd, amount: cash, title: "Cash" },
        { currency: Currency.Fre, amount: 5, title: "Kivo Bucks" },
      ]}
      activeCurrency={currency}
      onCurrencyPress={setCurrency}
      autoSwitchToNonZero
      disabled={isDisabled}
    />
  );
}

/** Absolute, because the component fetches its logos, and phones can't fetch a relative address. */
const logo = (name: string) => `${URLS.KIVO_CDN_URL.replace(/cdn$/, "pictures")}/payment/${name}.svg`;

function Methods() {
  const [chosen, setChosen] = useState("VISA");
  const rowOf = (name: string) => ({ mainText: name, isSelected: name === chosen, onPress: () => setChosen(name) });
  return (
    <>
      <PaymentMethodContent {...rowOf("VISA")} source={[logo("visa")]} subText="Debit card (•••• 1234)" />
      <PaymentMethodContent
        {...rowOf("Mastercard")}
        source={[logo("missing"), logo("mastercard")]}
        subText="Debit card (•••• 5678)"
        isExpired
      />
      <PaymentMethodContent {...rowOf("PayPal")} source={[logo("missing")]} subText="jordan@example.com" />
    </>
  );
}

export default function WalletSection() {
  useEffect(fillWallets, []);
  return (
    <GalleryScreen height={1800}>
      <Example name="PaymentMethodContent: a card, an expired one with its second logo, one without a logo">
        <Methods />
      </Example>
      <Example name="Header of a slip: with something to clear, too little money, while it is submitted">
        <Header rightItem={<Text color="red">Clear</Text>} />
        <Header rightItem={<Text color="red">Clear</Text>} hasBalanceError />
        <Header isSubmitting />
      </Example>
      <Example name="OpenDepositButton">
        <Box gap="s8">
          <OpenDepositButton />
          <OpenDepositButton customLabel="Add money" buttonHierarchy="secondary" />
        </Box>
      </Example>
      <Example name="CurrencySwitcher: both filled, no cash, disabled, with a deposit instead">
        <Box gap="s8">
          <Currencies cash={125.5} />
          <Currencies cash={0} />
          <Currencies cash={20} isDisabled />
          <CurrencySwitcher
            currencies={[]}
            activeCurrency={Currency.Usd}
            onCurrencyPress={() => {}}
            showDepositButton
          />
        </Box>
      </Example>
      <Example name="BalanceInfo: Picks, the sportsbook">
        <BalanceInfo product={Product.Pickem} />
        <BalanceInfo product={Product.Sportsbook} />
      </Example>
    </GalleryScreen>
  );
}
