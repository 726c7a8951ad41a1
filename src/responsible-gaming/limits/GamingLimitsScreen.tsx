import { useNavigation } from "@react-navigation/native";
import type { PropsWithChildren } from "react";
import { Box, SizedBox } from "../../design/primitives/Box";
import { ButtonMore } from "../../design/primitives/ButtonMore";
import { screenLinkProps } from "../../design/primitives/linkProps";
import { Text } from "../../design/primitives/Text";
import { ScrollableScreen } from "../../design/screen/ScrollableScreen";
import { openPage } from "../../design/webView/openPage";
import { trackRG } from "../../foundation/analytics/customerData";
import { AnalyticsEvent, type ProductEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { useTranslation } from "../../foundation/texts/texts";
import { type LimitType, pendingLimitCountSelector, useUserLimits } from "../../session/account/userLimits";
import { productFlag } from "../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { commonStyles } from "../ActionItem";
import type { LimitRoutes } from "../LimitDefinition";
import { settableLimits } from "../limitDefinitions";

export function FindMoreResourcesRgr() {
  const { t } = useTranslation("account");
  const navigation = useNavigation();
  const link = useJurisdictionStore((state) =>
    state.jurisdictionSettings?.productConfig?.screenLinks.find(({ link_type }) => link_type === "RGResources"),
  );
  const open = () => {
    KivoAnalytics.trackProductEvent(AnalyticsEvent.RESPONSIBLE_GAMING);
    if (!link?.url) return;
    trackRG.gamingLimitScreen(link.label ?? "");
    openPage(navigation, { uri: link.url, title: link.label });
  };
  return (
    <Text variant="bodySmall" color="gray2" marginTop="s24">
      {t("find_more_resources_in")}{" "}
      <Text
        variant="bodySmall"
        color="gray2"
        fontWeight="500"
        textDecorationLine="underline"
        role="link"
        onPress={open}
      >
        {t("responsible_gaming_resources")}
      </Text>
    </Text>
  );
}

type LinkProps = PropsWithChildren<{
  label: string;
  /** The name in analytics, if it differs from the label. */
  trackedAs?: string;
  event: ProductEvent;
  route: LimitRoutes["lobby"] | "LimitsHistory" | "StateLimits" | "RealityCheck" | "Timeout" | "SelfExclusionAdd";
}>;

function MenuLink({ label, trackedAs = label, event, route, children }: LinkProps) {
  const navigation = useNavigation();
  const open = () => {
    trackRG.gamingLimitScreen(trackedAs);
    KivoAnalytics.trackProductEvent(event);
    navigation.navigate(route);
  };
  return (
    <ButtonMore {...screenLinkProps(route)} label={label} onPress={open}>
      {children}
    </ButtonMore>
  );
}

function PendingCount({ type }: { type: LimitType }) {
  const { t } = useTranslation("rg");
  // Read whenever the menu opens, because another device may have changed them. The next screen then has them already.
  const { data: count } = useUserLimits({ select: pendingLimitCountSelector(type), refetchOnMount: "always" });
  return count ? <Text fontSize={15} color="gray2">{`${count} ${t("pending")}`}</Text> : null;
}

const Heading = ({ children }: { children: string }) => (
  <>
    <SizedBox height={16} />
    <Text role="heading" variant="titleLarge" color="white">
      {children}
    </Text>
  </>
);

type Props = { hasCloseIcon?: boolean };

export default function GamingLimitsScreen({ hasCloseIcon = false }: Props) {
  const { t } = useTranslation("rg");
  const hasRealityCheck = useJurisdictionStore(productFlag("reality_check_enabled"));
  return (
    <ScrollableScreen
      screenNavBarProps={{
        title: t("gaming_limits_screen_title"),
        closeIconMode: hasCloseIcon ? "close" : "back",
        handlePressTracking: () => KivoAnalytics.trackProductEvent(AnalyticsEvent.GAMING_LIMITS_ABORT),
      }}
      scrollViewProps={{ style: commonStyles.scrollView }}
    >
      <Box paddingBottom="s20">
        <Text variant="bodySmall" color="gray2" testID="gamingLimitsMsg">
          {t("gaming_limits_screen_description")}
        </Text>
        <Heading>{t("limits")}</Heading>
        {settableLimits.map(({ type, menuLabel, routes, analytics: { menu } }) => (
          <MenuLink key={type} label={menuLabel()} trackedAs={menu.label} event={menu.event} route={routes.lobby}>
            <PendingCount type={type} />
          </MenuLink>
        ))}
        <MenuLink label={t("limits_history")} event={AnalyticsEvent.LIMITS_HISTORY} route="LimitsHistory" />
        <MenuLink label={t("jurisdiction_limits")} event={AnalyticsEvent.STATE_LIMITS} route="StateLimits" />
        {/* The heading stays even in states without its only entry. */}
        <Heading>{t("alerts")}</Heading>
        {hasRealityCheck ? (
          <MenuLink label={t("reality_check")} event={AnalyticsEvent.REALITY_CHECK} route="RealityCheck" />
        ) : null}
        <Heading>{t("breaks")}</Heading>
        <MenuLink label={t("timeout")} event={AnalyticsEvent.TIMEOUT_LIMITS} route="Timeout" />
        <MenuLink label={t("self_exclusion")} event={AnalyticsEvent.SELF_EXCLUSION} route="SelfExclusionAdd" />
        <FindMoreResourcesRgr />
      </Box>
    </ScrollableScreen>
  );
}
