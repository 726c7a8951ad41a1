import { CommonActions, useNavigation } from "@react-navigation/native";
import { useState } from "react";
import { Button } from "../../../design/primitives/Button";
import { sleep } from "../../../foundation/effects/scheduling";
import { trackRUMAction } from "../../../foundation/logging/monitoring";
import type { PaymentIntent } from "../../../foundation/money/types";
import { useTranslation } from "../../../foundation/texts/texts";
import { clearLineupOf } from "../placing/placedLineup";
import { useRateApp } from "./useRateApp";

const PAUSE = 500;

/** Leaves everything that is open for the entry, with the home below it. */
export function ViewEntry({ id, intent }: { id: string; intent?: PaymentIntent }) {
  const { t } = useTranslation("betslip_pickem");
  const { dispatch } = useNavigation();
  const { maybeShowAppRateAfterEntryPlaced } = useRateApp();
  const [isLeaving, setIsLeaving] = useState(false);

  const view = async () => {
    setIsLeaving(true);
    await sleep(PAUSE);
    trackRUMAction("submit-entry-view");
    clearLineupOf(intent);
    const routes = [{ name: "PickemHome" }, { name: "EntryScreen", params: { id } }];
    dispatch(CommonActions.reset({ index: 1, routes }));
    void maybeShowAppRateAfterEntryPlaced({ delay: 2000 });
  };
  return (
    <Button
      shape="pill"
      label={t("view_lineup")}
      testID="submitEntryViewLineupButton"
      disabled={isLeaving}
      onPress={() => void view()}
    />
  );
}
