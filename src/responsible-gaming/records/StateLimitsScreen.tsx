import { useQuery } from "@tanstack/react-query";
import { Fragment } from "react";
import { InfoFilledIcon } from "../../design/icons/infoIcons";
import { WhenLoaded } from "../../design/loading/WhenLoaded";
import { Banner } from "../../design/primitives/Banner";
import { Box, SizedBox, TouchableBox } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { LineSeparator } from "../../design/screen/LineSeparator";
import { ScrollableScreen } from "../../design/screen/ScrollableScreen";
import { trackRG } from "../../foundation/analytics/customerData";
import { formatDay, toTitleCase } from "../../foundation/formatting/formatting";
import { toLocaleCurrency } from "../../foundation/money/money";
import { StateLimitsSchema } from "../../foundation/responses/limits";
import { path } from "../../foundation/rest/fields";
import { Jurisdiction } from "../../foundation/rest/headers";
import { morvane } from "../../foundation/rest/morvane";
import type { Infer } from "../../foundation/rest/schema";
import { Trans } from "../../foundation/texts/Trans";
import { t, useTranslation } from "../../foundation/texts/texts";
import { useLaunchIntercomMessenger } from "../../frame/supportMessenger";
import { commonStyles } from "../ActionItem";
import { LIMIT_DURATION } from "../limitDefinitions";

type StateLimits = Infer<typeof StateLimitsSchema>;

const fetchStateLimits = () => morvane.get(path`/auth/user-risk-limits`, StateLimitsSchema);

/** Returns a title and a description for each of the state's limits on Picks. */
export const transformStateLimits = ({ jurisdiction_limits }: StateLimits) =>
  jurisdiction_limits
    .filter(({ vertical }) => vertical === Jurisdiction.FANTASY)
    .map(({ jurisdiction, duration, type, amount, status, limit_goes_live_at: changeTakesEffectAt }, index) => ({
      id: `${index}+${jurisdiction}`,
      title: t("rg:state_limit_item_title", {
        jurisdiction,
        duration: LIMIT_DURATION[duration],
        type: type.toLowerCase(),
      }),
      description: [
        toLocaleCurrency(amount),
        toTitleCase(status ?? ""),
        // The day on which the limit ended.
        status === "removed" && changeTakesEffectAt ? formatDay(new Date(changeTakesEffectAt)) : "",
      ].join(" "),
    }));

/** Never cached, because the user may have moved to another state. */
export const useStateLimits = () =>
  useQuery({
    queryKey: ["stateLimits"],
    queryFn: fetchStateLimits,
    staleTime: 0,
    gcTime: 0,
    refetchOnWindowFocus: false,
    select: transformStateLimits,
  });

function SupportBanner() {
  const { launchIntercomMessenger } = useLaunchIntercomMessenger();
  return (
    <Banner
      leftIcon={<InfoFilledIcon />}
      borderWidth={1}
      borderColor="gray5"
      message={
        <Trans i18nKey="rg:state_limits_info_box">
          {/* The translation contains "<1><0>contact support</0></1>": tag 1 is the second child here, and tag 0 its first child. */}
          {""}
          <Text
            variant="bodySmall"
            fontWeight="bold"
            textDecorationLine="underline"
            role="link"
            onPress={launchIntercomMessenger}
          >
            <Text variant="bodySmall" fontWeight="bold">
              contact support
            </Text>
          </Text>
        </Trans>
      }
    />
  );
}

export default function StateLimitsScreen() {
  const { t } = useTranslation("rg");
  const query = useStateLimits();
  return (
    <ScrollableScreen
      screenNavBarProps={{ title: t("jurisdiction_limits") }}
      scrollViewProps={{ style: commonStyles.scrollView }}
    >
      <Box paddingBottom="s20">
        <Text variant="bodySmall" color="gray2">
          {t("state_limits_body")}
        </Text>
        <SizedBox height={28} />
        <Text role="heading" variant="headlineMedium">
          {t("current_limits")}
        </Text>
        <SizedBox height={12} />
        <WhenLoaded query={query}>
          {(limits) =>
            limits.map(({ id, title, description }, index) => (
              <Fragment key={id}>
                {index > 0 ? <LineSeparator /> : null}
                {/* A press does nothing but report the row's title. */}
                <TouchableBox
                  minHeight={56}
                  justifyContent="center"
                  focusable={false}
                  onPress={() => trackRG.realityCheckScreen(title)}
                >
                  <Text variant="bodyMedium">{title}</Text>
                  <Text variant="bodySmall" color="gray2">
                    {description}
                  </Text>
                </TouchableBox>
              </Fragment>
            ))
          }
        </WhenLoaded>
        <SizedBox height={28} />
        <SupportBanner />
      </Box>
    </ScrollableScreen>
  );
}
