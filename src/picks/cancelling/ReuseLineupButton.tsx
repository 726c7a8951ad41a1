import { CommonActions, useNavigation } from "@react-navigation/native";
import { Button } from "../../design/primitives/Button";
import { logger } from "../../foundation/logging/logger";
import { useTranslation } from "../../foundation/texts/texts";
import { productFlag } from "../../session/state/flagsAndTexts";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import type { DetailedEntry } from "../entries/knownEntries";
import type { EventV2 } from "../events/events";
import { mapPicksToBetSlipPick } from "../slip/lineups";
import { useTakeLineup } from "../slip/useTakeLineup";

type Props = { entry: DetailedEntry; events?: readonly EventV2[] };

/** Takes the picks of a cancelled entry for another one. What was open for the entry is left. */
export function ReuseLineupButton({ entry, events }: Props) {
  const { t } = useTranslation("betslip_pickem");
  const { dispatch } = useNavigation();
  const takeLineup = useTakeLineup();
  const isOn = useJurisdictionStore(productFlag("enable_share_and_reuse_lineups"));
  if (!isOn) return null;

  const openSlip = () =>
    dispatch(CommonActions.reset({ index: 1, routes: [{ name: "PickemHome" }, { name: "FantasyPickSlip" }] }));
  const reuse = () => {
    if (!events) return logger.warn("Tried to reuse lineup with missing events or after failed cancel request");
    takeLineup(mapPicksToBetSlipPick(entry.picks ?? [], events), { entryId: entry.id }, { openSlip });
  };
  return <Button size="l" testID="cancelEntryReuseLineupButton" label={t("reuse_lineup")} onPress={reuse} />;
}
