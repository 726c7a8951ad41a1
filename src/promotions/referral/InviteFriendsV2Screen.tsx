import { useNavigation } from "@react-navigation/native";
import { useEffect } from "react";
import { ScrollView, useWindowDimensions } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { InfoOutlineIcon } from "../../design/icons/infoIcons";
import { WhenLoaded } from "../../design/loading/WhenLoaded";
import { Box, Row, SizedBox } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Picture } from "../../design/primitives/Picture";
import { getRadialGradientStyle, RadialBackdrop } from "../../design/primitives/RadialBackdrop";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { LineSeparator } from "../../design/screen/LineSeparator";
import { MaxWidthWrapper } from "../../design/screen/MaxWidthWrapper";
import { Screen } from "../../design/screen/Screen";
import { useAlerts } from "../../design/sheets/useAlerts";
import { useModals } from "../../design/sheets/useModals";
import { common } from "../../design/tokens/common";
import { designSystem } from "../../design/tokens/designSystem";
import { useDisplayFont } from "../../design/tokens/typefaces";
import { openPage } from "../../design/webView/openPage";
import { showScrollIndicator } from "../../device/platform/platform";
import { Product } from "../../foundation/product";
import { useTranslation } from "../../foundation/texts/texts";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { GambleResponsibly } from "./GambleResponsibly";
import { RafBar } from "./RafBar";
import { activeReferrals, firstText, type RafDocument, type Step, summary, useRaf } from "./raf";

type Props = { mode?: "default" | "modal"; content: RafDocument };

/** What the referral program pays, with a link to its terms. */
export function TermsAndConditions({ mode = "default", content }: Props) {
  const { t } = useTranslation("raf");
  const navigation = useNavigation();
  const { dismissAll } = useModals();
  const isInSheet = mode === "modal";
  const uri = content.termsconditionslink?.url;
  const openTerms = () => {
    const open = () => uri && openPage(navigation, { uri, title: t("terms_and_conditions") });
    if (isInSheet) dismissAll(open);
    else open();
  };
  return (
    <Box paddingTop={isInSheet ? "s32" : "s24"} paddingBottom={isInSheet ? "s0" : "s24"}>
      <Text variant="labelLarge" color="gray2" textAlign={isInSheet ? "center" : undefined}>
        {`${firstText(content.bonus_payout_info)} `}
        <Text
          role="link"
          variant="labelLarge"
          color="gray2"
          lineHeight={16}
          textDecorationLine="underline"
          onPress={openTerms}
        >
          {t("terms_and_conditions")}
        </Text>
        {" apply."}
      </Text>
    </Box>
  );
}

export const LineSteps = ({ steps = [] }: { steps?: Step[] }) =>
  steps.map((step, index) => {
    const text = firstText(step.step_name);
    return (
      <Box key={text}>
        <Row alignItems="center" paddingBottom="s16">
          <Box
            width={24}
            paddingVertical="s2"
            alignItems="center"
            borderRadius="r22"
            borderWidth={2}
            borderColor="gray5"
          >
            <Text variant="labelMedium" color="gray2">
              {index + 1}
            </Text>
          </Box>
          <Text variant="bodyMedium" color="gray2" paddingLeft="s16" flexShrink={1}>
            {text}
          </Text>
        </Row>
        {index < steps.length - 1 ? (
          <Box position="absolute" left={11} top={24} width={2} height={18} backgroundColor="gray5" />
        ) : null}
      </Box>
    );
  });

function Header({ content }: { content: RafDocument }) {
  const { t } = useTranslation("raf");
  const { showInfoSheet } = useAlerts();
  const displayFont = useDisplayFont();
  const explain = () =>
    showInfoSheet({
      title: t("how_it_works"),
      description: (
        <>
          <Box paddingTop="s24" paddingBottom="s32">
            <LineSteps steps={content.referralsteps} />
          </Box>
          <LineSeparator />
          <TermsAndConditions mode="modal" content={content} />
        </>
      ),
      buttonLabel: t("got_it"),
    });
  return (
    <>
      <Row justifyContent="space-between" paddingTop="s24" paddingBottom="s20">
        <SizedBox width={20} />
        <Picture source={content.icon?.url} width={160} height={160} />
        <Touchable role="button" aria-label={t("how_it_works")} hitSlop={12} onPress={explain}>
          <InfoOutlineIcon width={24} height={24} color={designSystem.colors.white} />
        </Touchable>
      </Row>
      <Text role="heading" fontSize={40} lineHeight={40} letterSpacing={-1.6} textAlign="center" style={displayFont}>
        {firstText(content.title).toUpperCase()}
      </Text>
    </>
  );
}

function Figure({ label, value }: { label: string; value: string }) {
  return (
    <Box flex={1} alignItems="center">
      <Text variant="bodySmall" color="gray2">
        {label}
      </Text>
      <Text variant="headlineMedium" lineHeight={28}>
        {value}
      </Text>
    </Box>
  );
}

function ReferralSummaryCard() {
  const { t } = useTranslation("raf");
  const navigation = useNavigation();
  return (
    <Box marginVertical="s24" padding="s16" backgroundColor="gray7" borderRadius="r16">
      <Row paddingBottom="s16">
        <Figure label={t("settled_referrals")} value={summary.settled} />
        <LineSeparator vertical />
        <Figure label={t("rewards_earned")} value={summary.earned} />
      </Row>
      <Button label={t("view_history")} onPress={() => navigation.navigate("ReferralHistory")} />
    </Box>
  );
}

/** The friends who have been invited, or how to invite one. */
function Referrals({ content }: { content: RafDocument }) {
  const { t } = useTranslation("raf");
  const heading = activeReferrals.length ? `${t("active_referrals")} (${activeReferrals.length})` : t("how_it_works");
  return (
    <Box paddingBottom="s28" gap="s20">
      <Text role="heading" variant="headlineMedium">
        {heading}
      </Text>
      {activeReferrals.map(({ name, status }) => (
        <Box key={name} padding="s16" borderRadius="r16" borderWidth={1} borderColor="gray6">
          <Text variant="titleLarge">{`${t("referral_with")} ${name}`}</Text>
          <Text variant="bodySmall" color="gray2" paddingBottom="s16">
            {status}
          </Text>
          <LineSteps steps={content.eligibilitysteps} />
        </Box>
      ))}
      {activeReferrals.length ? null : <LineSteps steps={content.referralsteps} />}
    </Box>
  );
}

/** The native version of the page for inviting friends. `activeReferrals` and `summary` are sample data. */
export default function InviteFriendsV2Screen() {
  const query = useRaf();
  const { refetch } = query;
  const { width } = useWindowDimensions();
  const { top } = useSafeAreaInsets();
  const isSportsbook = useJurisdictionStore((state) => state.product === Product.Sportsbook);
  useEffect(() => void refetch({ cancelRefetch: false }), [refetch]);
  return (
    <Screen unsafe>
      <MaxWidthWrapper flex={1}>
        <WhenLoaded query={query}>
          {(content) => (
            <ScrollView showsVerticalScrollIndicator={showScrollIndicator} contentContainerStyle={common.grow}>
              <RadialBackdrop color="purple1" style={[{ position: "absolute" }, getRadialGradientStyle(width)]} />
              <Box paddingHorizontal="s16" style={[common.narrow, { paddingTop: top }]}>
                <Header content={content} />
                <ReferralSummaryCard />
                <Referrals content={content} />
                <LineSeparator />
                <TermsAndConditions content={content} />
                {isSportsbook ? <GambleResponsibly /> : null}
              </Box>
            </ScrollView>
          )}
        </WhenLoaded>
        <RafBar />
      </MaxWidthWrapper>
    </Screen>
  );
}
