import type { RefObject } from "react";
import { Box, SizedBox } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { Modal } from "../../design/sheets/Modal";
import type { SheetHandle } from "../../design/sheets/types";
import { toLocaleCurrency } from "../../foundation/money/money";
import { useTranslation } from "../../foundation/texts/texts";
import { type BoostedMultiplier, createDynamicPayoutRows, type DynamicMultiplier } from "../slip/payouts";
import { WinningProjection } from "./WinningProjection";

type Payouts = {
  entryAmount: number;
  /** The payouts, with the service's winnings for `entryAmount`. */
  dynamicMultipliers: readonly DynamicMultiplier[];
  dynamicBoostedMultiplier?: Pick<BoostedMultiplier, "multiplier" | "toWin">;
};

function PayoutTable({ entryAmount, dynamicMultipliers, dynamicBoostedMultiplier }: Payouts) {
  const { t } = useTranslation("betslip_pickem");
  const payouts = createDynamicPayoutRows(dynamicMultipliers, dynamicBoostedMultiplier);
  return (
    <>
      <Text role="heading" variant="titleLarge" textAlign="center">
        {t("dynamic_payout_summary")}
      </Text>
      <Text variant="bodySmall" color="gray2" textAlign="center" marginBottom="s8">
        {entryAmount > 0
          ? t("dynamic_payout_info_entry_amount", { amount: toLocaleCurrency(entryAmount) })
          : t("dynamic_payout_info_add_entry")}
      </Text>
      {payouts.map((payout, index) => (
        <WinningProjection
          key={payout.description}
          {...payout}
          displayMode="sheet"
          showSeparator={index < payouts.length - 1}
        />
      ))}
    </>
  );
}

/** Lists what Dynamic play pays for each number of correct picks, in the slip or for a placed entry. */
export const DynamicPayoutSheet = ({
  payoutSheetRef,
  ...payouts
}: Payouts & { payoutSheetRef: RefObject<SheetHandle | null> }) => (
  <Modal id="dynamic-payout-sheet" modalRef={payoutSheetRef}>
    <Box paddingHorizontal="s16">
      <PayoutTable {...payouts} />
      <SizedBox height={16} />
      <Button hierarchy="primary" label="Close" onPress={() => payoutSheetRef.current?.close()} />
    </Box>
  </Modal>
);
