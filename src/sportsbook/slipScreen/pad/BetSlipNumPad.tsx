import { memo } from "react";
import type { SharedValue } from "react-native-reanimated";
import {
  getNextValueOnBackspacePress,
  getNextValueOnDecimalPress,
  getNextValueOnNumberPress,
} from "../../../design/inputs/amountText";
import { KeyPad } from "../../../design/inputs/KeyPad";
import { useWebKeyboard } from "../../../design/inputs/useWebKeyboard";
import { Box } from "../../../design/primitives/Box";
import { isSmallScreen } from "../../../design/screen/isSmallScreen";
import { MaxWidthWrapper } from "../../../design/screen/MaxWidthWrapper";
import { ScreenSheet } from "../../../design/sheets/ScreenSheet";
import { designSystem } from "../../../design/tokens/designSystem";
import { GASbkEvents } from "../../../foundation/analytics/GASbkEvents";
import { runStoreUpdate } from "../../../foundation/effects/storeUpdates";
import { Currency } from "../../../foundation/graphql/enumerations";
import { useTranslation } from "../../../foundation/texts/texts";
import { useWalletStore } from "../../../session/wallet/playedWallet";
import { CurrencySwitcher } from "../../../wallet/balance/CurrencySwitcher";
import { useSbkBetSlipStore } from "../../betslip/betSlipStore";
import { useIsBetSlipSubmitting } from "../../betslip/hooks";
import { BetIds, BetSubmissionStatus, BetTypes } from "../../betslip/vocabulary";
import { closePad } from "../../slipCards/closePad";

const packed = { backgroundColor: designSystem.colors.gray6, rowGap: isSmallScreen ? 0 : 8 };

const { updateStake, updateStakeCurrency, toggleUseKivoBucks } = useSbkBetSlipStore.getState().actions;

/** Whether the stake was typed since its field was opened. */
let isTyped = false;
useSbkBetSlipStore.subscribe(({ editBetId, showKeyboard }, before) => {
  if (editBetId !== before.editBetId || showKeyboard !== before.showKeyboard) isTyped = false;
});

/** Changes the stake that is being typed, as the key before left it. */
function edit(next: (text: string) => string) {
  const { editBetId, bets, betSubmissionStatus } = useSbkBetSlipStore.getState();
  if (editBetId === null || betSubmissionStatus === BetSubmissionStatus.Submitting) return;
  const text = bets[editBetId]?.displayStake ?? "";
  const typed = next(text);
  isTyped = true;
  if (typed === text) return;
  const betType = editBetId === BetIds.COMBO ? BetTypes.Combo : BetTypes.Single;
  runStoreUpdate(() => updateStake(editBetId, Number(typed) || 0, typed, betType));
}

/** "20" typed over a stake of 5 is 20, and not 520. */
const type = (next: (text: string) => string) => edit((text) => next(isTyped ? text : ""));

/** What the keys do. They stay the same, so that the pad is never drawn anew. */
export const keys = {
  onNumberPress: (digit: number) => type((text) => getNextValueOnNumberPress(text, digit)),
  onDecimalPress: (sign: string) => type((text) => getNextValueOnDecimalPress(text, sign)),
  onBackspacePress: () => edit((text) => (text ? getNextValueOnBackspacePress(text) : text)),
};

/** Stakes the other money. */
function switchCurrency(currency: Currency) {
  const { editBetId } = useSbkBetSlipStore.getState();
  runStoreUpdate(() => {
    toggleUseKivoBucks();
    if (editBetId !== null) updateStakeCurrency(editBetId, currency);
  });
  GASbkEvents.toggleCurrency();
}

function MoneyToStake() {
  const { t } = useTranslation("common");
  const cash = useWalletStore(({ realMoneyTotal }) => realMoneyTotal);
  const kivoBucks = useWalletStore((wallet) => wallet.kivoBucks);
  const isKivoBucks = useSbkBetSlipStore(({ useKivoBucks }) => useKivoBucks);
  const isSubmitting = useIsBetSlipSubmitting();
  return (
    <CurrencySwitcher
      currencies={[
        { currency: Currency.Usd, amount: cash, title: t("cash") },
        { currency: Currency.Fre, amount: kivoBucks, title: t("kivo_bucks") },
      ]}
      activeCurrency={isKivoBucks ? Currency.Fre : Currency.Usd}
      onCurrencyPress={switchCurrency}
      // A stake that is being placed stays what it is.
      autoSwitchToNonZero={!isSubmitting}
      disabled={isSubmitting}
    />
  );
}

type Props = { covered: SharedValue<number>; bottomHeight: number };

/** Types the stakes. It rises from the tray below it. */
export const BetSlipNumPad = memo(function BetSlipNumPad({ covered, bottomHeight }: Props) {
  const isOpen = useSbkBetSlipStore(({ showKeyboard }) => showKeyboard);
  useWebKeyboard(keys, isOpen);
  return (
    <ScreenSheet isOpen={isOpen} close={closePad} bottom={bottomHeight} covered={covered}>
      <MaxWidthWrapper isNarrow>
        <Box paddingHorizontal="s16" gap="s10">
          <MoneyToStake />
          <KeyPad {...keys} reducedHeight={isSmallScreen} style={packed} />
        </Box>
      </MaxWidthWrapper>
    </ScreenSheet>
  );
});
