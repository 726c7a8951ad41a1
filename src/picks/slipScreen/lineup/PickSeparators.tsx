import { Box } from "../../../design/primitives/Box";
import { Touchable } from "../../../design/primitives/Touchable";
import { LineSeparator } from "../../../design/screen/LineSeparator";
import { common } from "../../../design/tokens/common";
import { designSystem } from "../../../design/tokens/designSystem";
import { useTranslation } from "../../../foundation/texts/texts";
import type { BetSlipPick } from "../../slip/picks";
import { EdgeComboIcon } from "../../slip/slipIcons";
import { showAcceptEdgeComboPairModal } from "../../slipSheets/comboSheets";

const Hairline = () => <LineSeparator style={common.hairlineHeight} />;

export const PickSeparator = () => (
  <Box paddingVertical="s16">
    <Hairline />
  </Box>
);

/** Stands between two picks that mostly win or lose together, and leads to what that means. */
export function EdgeComboMark({ edgeCombo }: { edgeCombo: [BetSlipPick, BetSlipPick] }) {
  const { t } = useTranslation("edge_combo_modal");
  return (
    <Box gap="s8" paddingTop="s8" paddingBottom="s16">
      <Touchable
        role="button"
        aria-label={t("title")}
        hitSlop={32}
        onPress={() => showAcceptEdgeComboPairModal({ edgeCombo, displayMode: "info" })}
        style={common.selfCenter}
      >
        <EdgeComboIcon width={16} height={16} color={designSystem.colors.gray3} />
      </Touchable>
      <Hairline />
    </Box>
  );
}
