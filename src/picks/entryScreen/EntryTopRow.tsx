import { useNavigation } from "@react-navigation/native";
import { CloseIcon } from "../../design/icons/CloseIcon";
import { ShareIcon } from "../../design/icons/shareIcons";
import { Box, Row } from "../../design/primitives/Box";
import { Touchable } from "../../design/primitives/Touchable";
import { designSystem } from "../../design/tokens/designSystem";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { trackRUMAction } from "../../foundation/logging/monitoring";
import { useTranslation } from "../../foundation/texts/texts";
import { productFlag } from "../../session/state/flagsAndTexts";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import type { ListedEntry } from "../entries/entryFigures";
import { PickProgressDots } from "../entries/PickMarks";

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
      <ShareIcon width={24} height={24} color={designSystem.colors.gray1} />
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
