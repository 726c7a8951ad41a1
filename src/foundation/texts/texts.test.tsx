import { transformSync } from "@babel/core";
import { render, screen, userEvent } from "@testing-library/react-native";
import { Text } from "react-native";
import { fillText } from "./runtime/fillText";
import { Trans } from "./Trans";
import { hasText, t, textForCode, useTranslation } from "./texts";

const propLine = (values: object) => t("sbk_prop_market:line_value", { ...values });
const inWords = (value: unknown) => fillText("{{number, numberToWord}}", { number: value });
const overRuns = (selections: number) =>
  textForCode(["sbk_options:RUN_OVER_UNDER.OVER", "sbk_options:OVER"], { context: selections, line: 7 });
const walletError = (code: string) => textForCode([`error:wallet.${code}`, "error:wallet.generic_fallback"]);
const walletFailed = "We're sorry, your action did not go through. Please try again.";

test.each<[title: string, text: string, expected: string]>([
  ["a count of 1", t("bets:pick_live", { count: 1 }), "1 pick live"],
  ["a count of -1", t("bets:pick_live", { count: -1 }), "-1 pick live"],
  ["a count of 0", t("bets:pick_live", { count: 0 }), "0 picks live"],
  ["a fractional count", t("bets:pick_live", { count: 1.5 }), "1.5 picks live"],
  ["a market with three selections, which has a form of its own", overRuns(3), "More than 7"],
  ["a market with two selections, which has none", overRuns(2), "7 or more"],
  ["a code with a text", walletError("deposit_limit"), "This will surpass your deposit limit for maximum deposit."],
  ["a code with an empty text", walletError("paysafe_error_3057"), walletFailed],
  ["an unknown code", walletError("no such: code"), walletFailed],
  ["a code without a text", textForCode("event_time:ice_hockey.SUSPENDED"), "ice_hockey.SUSPENDED"],
  ["a code with spaces", textForCode("transactions:Not a filter"), "Not a filter"],
  ["a default", textForCode("market_categories:golf.periods", { defaultValue: "Period props" }), "Period props"],
  ["a code that names a group of texts", textForCode("sbk_options:HALF_TIME_FULL_TIME"), "HALF_TIME_FULL_TIME"],
  ["a code that the namespace lacks", textForCode("educational_touchpoint:baseball"), "baseball"],
  ["a missing value", textForCode("common:go_to_product"), "Go to "],
  ["an amount", t("wallet:deposit_below_minimum", { minimum: "10.5" }), "The minimum deposit amount is $10.50."],
  ["a value that looks like markup", t("common:go_to_product", { product: "<$&> {{x}}" }), "Go to <$&> {{x}}"],
  ["spaces in a placeholder", t("cancel_entry:modal.confirm", { timeLeft: "0:59" }), "Yes, cancel entry (0:59)"],
  ["the second of three values", propLine({ milestone_yards: 50, milestone: 2 }), "50"],
  ["a value of 0", propLine({ line: 0, milestone: 2 }), "0"],
  ["none of three values", propLine({ fallback: " " }), " "],
  ["none of three values, without a fallback", propLine({}), ""],
  ["a number with a word", inWords(20), "Twenty"],
  ["a fraction between two numbers with words", inWords(2.9), "Two"],
  ["a number above the words", inWords(25.7), "25.7"],
  ["a number below the words", inWords(0.5), "0.5"],
])("the text for %s", (_, text, expected) => expect(text).toBe(expected));

test("an empty text counts as missing", () => {
  expect(hasText("sbk_markets_extended:baseball.NEXT_RUN")).toBe(true);
  expect(hasText("sbk_markets_extended:baseball.RESULT")).toBe(false);
  expect(hasText("error:wallet.no_kyc")).toBe(false);
});

/** The words inside `Trans` are never shown: the text with the key `i18nKey` replaces them. */
function Screen({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation(["betslip_sbk", "common"]);
  // @ts-expect-error Keys of other namespaces must begin with the namespace.
  const elsewhere = t("done");
  return (
    <Text>
      {`${t("bet")}, ${t("common:done")}, ${elsewhere}. `}
      <Trans i18nKey="betslip_sbk:exceed_odds_multiplier_alert" values={{ limit: "<4>&" }}>
        At most {"…"} times {"…"}
        <Text onPress={onPress}>More</Text>
      </Trans>
      <Trans i18nKey="common:contact_our_support_team">
        Contact
        <Text>
          <Text>us</Text>
        </Text>
      </Trans>
    </Text>
  );
}

test("a component reads its namespace's texts synchronously, and inserts elements into them", async () => {
  const onPress = jest.fn();
  await render(<Screen onPress={onPress} />);
  expect(screen.getByText(/^Bet, Done, done. You've exceeded our max multiplier limit of <4>&. You/)).toBeOnTheScreen();
  expect(screen.getByText("support team")).toBeOnTheScreen();
  await userEvent.press(screen.getByText("Learn more"));
  expect(onPress).toHaveBeenCalledTimes(1);
});

test.each<[code: string, loaded: string[]]>([
  ['t("common:done")', []],
  ['t("wallet:deposit")', ["wallet"]],
  [`textForCode(\`error:wallet.\${code}\`)`, ["error"]],
  ['useTranslation(["bets", "raf"])', ["raf", "bets"]],
  ['const screen = <Trans i18nKey="entrance:rg" />', ["entrance"]],
])("in browsers, %s loads the namespaces %j", (code, loaded) => {
  const plugins = ["@babel/plugin-syntax-jsx", "./scripts/bundler/splitTexts.cjs"];
  const built = transformSync(code, { filename: "src/Screen.js", configFile: false, plugins });
  expect(Array.from(built?.code?.matchAll(/english\/\w+\/(\w+)/g) ?? [], ([, name]) => name)).toEqual(loaded);
});
