import { StyleSheet } from "react-native";
import { CloseIcon } from "../../design/icons/CloseIcon";
import { Banner } from "../../design/primitives/Banner";
import { Box } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { useAlerts } from "../../design/sheets/useAlerts";
import { Trans } from "../../foundation/texts/Trans";
import { useTranslation } from "../../foundation/texts/texts";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { EventHudDetails } from "./matchUp/EventHudDetails";
import { SbkScoreboard } from "./SbkScoreboard";
import { SgcBadge } from "./SgcBadge";
import { useSgcInfoStore, useShowSgcInfo } from "./sameGame";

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

export type HudProps = {
  event: SbkEvent;
  /** As `getHudHeight` has it. */
  hudHeight: number;
  showScoreboard: boolean;
};

/** The notice about same-game combinations at a header's lower edge, where it applies. */
export const EventSgcInfo = ({ event }: Pick<HudProps, "event">) =>
  useShowSgcInfo(event.is_sgp_enabled) ? (
    <Box marginTop="s8" marginBottom="s12">
      <SgcInfo />
    </Box>
  ) : null;

/** The header of an event: its two teams and how the game stands, then the scores by period. */
export const EventHud = ({ event, hudHeight, showScoreboard }: HudProps) => (
  <Box height={hudHeight}>
    <EventHudDetails event={event} />
    {showScoreboard ? (
      <Box marginVertical="s16">
        <SbkScoreboard event={event} />
      </Box>
    ) : null}
    <EventSgcInfo event={event} />
  </Box>
);
