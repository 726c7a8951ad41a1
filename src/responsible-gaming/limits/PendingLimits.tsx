import { SizedBox } from "../../design/primitives/SizedBox";
import { Text } from "../../design/primitives/Text";
import { useTranslation } from "../../foundation/texts/texts";
import { displayedPendingLimitsSelector, type LimitType, useUserLimits } from "../../session/account/userLimits";
import { confirmationLimitsSelector, useUserLimitConfirmations } from "./confirmations";
import { PendingLimitCard } from "./PendingLimitCard";

/** The looser limits of a type that aren't in force yet. */
export function PendingLimits({ type }: { type: LimitType }) {
  const { t } = useTranslation("rg");
  const { data: confirmations = [] } = useUserLimitConfirmations({ select: confirmationLimitsSelector(type) });
  const { data: others = [] } = useUserLimits({ select: displayedPendingLimitsSelector(type, confirmations) });
  return (
    <>
      <Text role="heading" fontSize={22} fontWeight="bold" lineHeight={32}>
        {t("pending_limits")}
      </Text>
      <SizedBox height={8} />
      <Text fontSize={13} lineHeight={20} color="gray3" testID="pendingLimitsText">
        {t("pending_limit_info")}
      </Text>
      <SizedBox height={20} />
      {[...confirmations, ...others].map((limit) => (
        <PendingLimitCard key={`${limit.duration} ${limit.limit_goes_live_at}`} limit={limit} type={type} />
      ))}
    </>
  );
}
