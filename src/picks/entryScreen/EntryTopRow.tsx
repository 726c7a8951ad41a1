import { useNavigation } from "@react-navigation/native";
import { CloseIcon } from "../../design/icons/CloseIcon";
import { Drawing } from "../../design/icons/Drawing";
import { Box, Row } from "../../design/primitives/Box";
import { Touchable } from "../../design/primitives/Touchable";
import { Path } from "../../design/svg/svg";
import { designSystem } from "../../design/tokens/designSystem";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { trackRUMAction } from "../../foundation/logging/monitoring";
import { useTranslation } from "../../foundation/texts/texts";
import { productFlag } from "../../session/state/flagsAndTexts";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import type { ListedEntry } from "../entries/entryFigures";
import { PickProgressDots } from "../entries/PickProgressDots";

const ShareIcon = () => (
  <Drawing width={24} height={24} viewBox="0 0 24 24">
    <Path
      d="M12 15V3.5M7.5 7.5L12 3l4.5 4.5M5 11.5v8h14v-8"
      fill="none"
      stroke={designSystem.colors.gray1}
      strokeWidth={2}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Drawing>
);

function ShareButton({ id }: { id: string }) {
  const { t } = useTranslation("betslip_pickem");
  const navigation = useNavigation();
  const share = () => {
    KivoAnalytics.trackEvent(AnalyticsEvent.SHARE_ENTRY, { screen: "entry_details" });
    trackRUMAction("share-entry");
    navigation.navigate("EntryShare", { id });
  };
  return (
    <Touchable role="button" aria-label={t("share_entry")} hitSlop={20} onPress={share}>
      <ShareIcon />
    </Touchable>
  );
}

/** The way out, how the picks stand, and the way to share them. */
export function EntryTopRow({ entry }: { entry: ListedEntry | undefined }) {
  const { t } = useTranslation("common");
  const { goBack } = useNavigation();
  const canShare = useJurisdictionStore(productFlag("enable_share_and_reuse_lineups"));
  return (
    <Row height={60} alignItems="center" justifyContent="space-between" paddingHorizontal="s16">
      <Touchable role="button" aria-label={t("close")} hitSlop={20} onPress={goBack}>
        <CloseIcon />
      </Touchable>
      <PickProgressDots picks={entry?.picks} />
      <Box width={24}>{canShare && entry ? <ShareButton id={entry.id} /> : null}</Box>
    </Row>
  );
}
