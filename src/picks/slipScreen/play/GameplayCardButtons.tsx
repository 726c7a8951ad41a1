import { LayoutAnimation } from "react-native";
import { Row } from "../../../design/primitives/Box";
import { Button } from "../../../design/primitives/Button";
import type { GameMode, GameType } from "../../../foundation/graphql/enumerations";
import { useTranslation } from "../../../foundation/texts/texts";
import { useBetslipStore } from "../../slip/pickSlipStore";
import { useOpenAmountEntry } from "./useOpenAmountEntry";

/** What can be done with the amount of the game mode that has it. */
export function GameplayCardButtons(play: { gameMode: GameMode; gameType: GameType }) {
  const { t } = useTranslation("common");
  const openAmountEntry = useOpenAmountEntry();
  const remove = () => {
    LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    useBetslipStore.getState().actions.clearGameMode(play.gameMode);
  };
  return (
    <Row gap="s12" marginTop="s8">
      <Button
        flex
        size="s"
        label={t("edit")}
        analyticsTag={`Edit - ${play.gameMode} game card`}
        onPress={() => openAmountEntry(play)}
      />
      <Button flex size="s" label={t("remove")} analyticsTag={`Remove - ${play.gameMode} game card`} onPress={remove} />
    </Row>
  );
}
