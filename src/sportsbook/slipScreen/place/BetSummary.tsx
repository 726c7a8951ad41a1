import { WarningTriangleIcon } from "../../../design/icons/warningIcons";
import { Banner } from "../../../design/primitives/Banner";
import { Box } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { designSystem } from "../../../design/tokens/designSystem";
import { toLocaleCurrency } from "../../../foundation/money/toLocaleCurrency";
import { useTranslation } from "../../../foundation/texts/texts";
import { useIsSuspendedOption, useOffer } from "../../betslip/hooks";
import { BetInfoSheet } from "../../slipCards/BetInfoSheet";
import { useTotalStakeErrorMessages } from "../pad/useTotalStakeErrorMessages";
import { useBetSummary } from "./betInfos";

const { gray3, red } = designSystem.colors;

function Header() {
  const { t } = useTranslation("betslip_sbk");
  const isSuspended = useIsSuspendedOption();
  const messages = useTotalStakeErrorMessages();
  const payout = useOffer((offer) => offer.payout);
  return (
    <Box gap="s8" paddingBottom="s16">
      {isSuspended ? (
        <Banner
          message={t("suspended_selection_bet_summary_description")}
          leftIcon={<WarningTriangleIcon width={24} height={24} fill={gray3} />}
          backgroundColor="gray5"
        />
      ) : null}
      {messages.map((message, index) => (
        <Banner
          key={message}
          testID={String(index)}
          message={message}
          leftIcon={<WarningTriangleIcon width={24} height={24} fill={red} />}
          backgroundColor="gray5"
        />
      ))}
      <Text role="heading" variant="headlineMedium" textAlign="center" testID="betSummaryTitle">
        {t("bet_summary")}
      </Text>
      <Text variant="bodyMedium" color="gray2" textAlign="center">
        {`${t("total_payout")}: ${toLocaleCurrency(payout)}`}
      </Text>
    </Box>
  );
}

/** Everything that has a stake, with what stands in its way. */
export const BetSummary = () => <BetInfoSheet header={<Header />} bets={useBetSummary()} footerHeight={150} />;
