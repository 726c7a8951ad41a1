import { Drawing } from "../../../design/icons/Drawing";
import { Box } from "../../../design/primitives/Box";
import { Button } from "../../../design/primitives/Button";
import { Text } from "../../../design/primitives/Text";
import { CenteredContent } from "../../../design/screen/CenteredContent";
import { Circle, Path } from "../../../design/svg/svg";
import { designSystem } from "../../../design/tokens/designSystem";
import { useOnce } from "../../../foundation/effects/useOnce";
import { trackRUMAction, trackRUMView } from "../../../foundation/logging/monitoring";
import { useTranslation } from "../../../foundation/texts/texts";
import { openLobby } from "./openLobby";

const reportView = () => trackRUMView("betslip_pickem");

const addPlayers = () => {
  trackRUMAction("empty-pickslip-add-players");
  openLobby();
};

const ExclamationMark = () => (
  <Drawing width={76} height={76} viewBox="0 0 76 76">
    <Circle cx={38} cy={38} r={38} fill="#1E1F24" />
    <Path d="M38 22v20" fill="none" stroke={designSystem.colors.gray1} strokeWidth={5} strokeLinecap="round" />
    <Circle cx={38} cy={53} r={3} fill={designSystem.colors.gray1} />
  </Drawing>
);

/** Stands in the slip that holds no pick. */
export function EmptyPickSlipInfo() {
  const { t } = useTranslation("betslip_pickem");
  useOnce(reportView);
  return (
    <CenteredContent>
      <Box alignItems="center" paddingHorizontal="s24">
        <ExclamationMark />
        <Text role="heading" variant="headlineSmall" textAlign="center" marginTop="s12">
          {t("no_players_added")}
        </Text>
        <Text variant="bodySmall" color="gray2" textAlign="center" marginTop="s8" marginBottom="s20">
          {t("no_valid_picks")}
        </Text>
        <Button hierarchy="primary" shape="pill" label={t("add_players")} onPress={addPlayers} />
      </Box>
    </CenteredContent>
  );
}
