import { StyleSheet } from "react-native";
import { CloseIcon } from "../../design/icons/CloseIcon";
import { Banner } from "../../design/primitives/Banner";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { useAlerts } from "../../design/sheets/useAlerts";
import { Trans } from "../../foundation/texts/Trans";
import { useTranslation } from "../../foundation/texts/texts";
import { SgcBadge } from "./SgcBadge";
import { useSgcInfoStore } from "./sameGame";

/** Tells that everything in this event can be combined in one bet, until the user closes it for good. */
export function SgcInfo() {
  const { t } = useTranslation("event_details_sbk");
  const { showInfoSheet } = useAlerts();
  const setHideSgpInfo = useSgcInfoStore((state) => state.setHideSgpInfo);
  const explain = () =>
    showInfoSheet({ title: t("sgc_title"), description: t("sgc_description"), buttonLabel: t("got_it") });
  return (
    <Banner
      style={styles.banner}
      leftIcon={<SgcBadge />}
      message={
        <Trans i18nKey="event_details_sbk:sgc_info">
          All markets can be combined in this event.
          <Text variant="bodySmall" lineHeight={20} fontWeight="700" role="link" onPress={explain}>
            Learn more
          </Text>
        </Trans>
      }
      rightIcon={
        <Touchable role="button" aria-label={t("common:close")} hitSlop={8} onPress={() => setHideSgpInfo(true)}>
          <CloseIcon width={16} height={16} />
        </Touchable>
      }
    />
  );
}

const styles = StyleSheet.create({ banner: { marginHorizontal: 16 } });
