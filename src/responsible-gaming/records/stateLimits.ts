import { useQuery } from "@tanstack/react-query";
import { StateLimitsSchema } from "../../foundation/answers/limits";
import { formatDay } from "../../foundation/formatting/moments";
import { toTitleCase } from "../../foundation/formatting/toTitleCase";
import { toLocaleCurrency } from "../../foundation/money/toLocaleCurrency";
import { path } from "../../foundation/rest/fields";
import { Jurisdiction } from "../../foundation/rest/headers";
import { morvane } from "../../foundation/rest/morvane";
import type { Shaped } from "../../foundation/rest/shape";
import { t } from "../../foundation/texts/texts";
import { LIMIT_DURATION } from "../vocabulary";

type StateLimits = Shaped<typeof StateLimitsSchema>;

const fetchStateLimits = () => morvane.get(path`/auth/user-risk-limits`, StateLimitsSchema);

/** What the state allows the user, as text. */
export const transformStateLimits = ({ jurisdiction_limits }: StateLimits) =>
  jurisdiction_limits
    .filter(({ vertical }) => vertical === Jurisdiction.FANTASY)
    .map(({ jurisdiction, duration, type, amount, status, limit_goes_live_at: endedAt }, place) => ({
      id: `${place}+${jurisdiction}`,
      title: t("rg:state_limit_item_title", {
        jurisdiction,
        duration: LIMIT_DURATION[duration],
        type: type.toLowerCase(),
      }),
      description: [
        toLocaleCurrency(amount),
        toTitleCase(status ?? ""),
        status === "removed" && endedAt ? formatDay(new Date(endedAt)) : "",
      ].join(" "),
    }));

/** Read anew each time that somebody looks: the user may stand in another state. */
export const useStateLimits = () =>
  useQuery({
    queryKey: ["stateLimits"],
    queryFn: fetchStateLimits,
    staleTime: 0,
    gcTime: 0,
    refetchOnWindowFocus: false,
    select: transformStateLimits,
  });
