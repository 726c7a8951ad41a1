import { Currency } from "../../foundation/graphql/enumerations";

type Wallet = { realMoneyTotal: number; kivoBucks: number };

/** What an entry can be played with, for the `CurrencySwitcher`. */
export const playableMoney = ({ realMoneyTotal, kivoBucks }: Wallet) => [
  { currency: Currency.Usd, amount: realMoneyTotal, title: "Cash" },
  { currency: Currency.Fre, amount: kivoBucks, title: "Kivo Bucks" },
];
