import { toLocaleCurrency } from "../../foundation/money/toLocaleCurrency";
import { useTranslation } from "../../foundation/texts/texts";
import {
  activeLimitsSelector,
  type LimitDuration,
  type LimitType,
  type UserLimit,
  useUserLimits,
} from "../../session/account/userLimits";
import { ActionItem } from "../ActionItem";
import { LIMIT_DURATION, limitDurations, USER_LIMIT_TYPE } from "../vocabulary";

type Props = {
  type: LimitType;
  /** Hears what was pressed, for the report, and the limit as far as there is a record of it. */
  handlePress: (label: string, duration: LimitDuration, limit: UserLimit | undefined) => void;
};

/** The limits of a type, one row a period. */
export function LimitLobbyLinks({ type, handlePress }: Props) {
  const { t } = useTranslation("rg");
  const { data: limits = [] } = useUserLimits({ select: activeLimitsSelector(type) });
  return limitDurations.map((duration) => {
    const limit = limits.find((each) => each.duration === duration);
    const period = LIMIT_DURATION[duration];
    const buttonLabel = limit?.amount ? t("common:edit") : t("common:add");
    return (
      <ActionItem
        key={duration}
        label={t("duration_limit", { duration: period })}
        secondaryLabel={limit?.amount ? toLocaleCurrency(limit.amount) : ""}
        buttonLabel={buttonLabel}
        testID={`editLimitBtn-${duration}`}
        handlePress={() => handlePress(`${period} ${USER_LIMIT_TYPE[type]} Limit ${buttonLabel}`, duration, limit)}
      />
    );
  });
}
