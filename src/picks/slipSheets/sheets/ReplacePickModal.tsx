import { Box } from "../../../design/primitives/Box";
import { Button } from "../../../design/primitives/Button";
import type { SheetProps } from "../../../design/sheets/appSheet";
import { Modal } from "../../../design/sheets/Modal";
import { useTranslation } from "../../../foundation/texts/texts";
import { formatPlayerName } from "../../../sports/players/formatPlayerName";
import { usePlayerPicture } from "../../leagues/playerPicture";
import { useLeagueConfig } from "../../leagues/useLeagueConfig";
import { PlayerAlertOverlay } from "../../slip/PlayerAlertOverlay";
import type { ReplacePick } from "../../slip/slipPorts";
import { Hairline, PickLine, SheetIntroduction } from "./SheetParts";

export default function ReplacePickModal({ modalRef, params }: SheetProps<ReplacePick>) {
  const { t } = useTranslation("replace_pick_modal");
  const { currentPick, newPick, player, onReplacePick } = params;
  const { league, team } = player;
  const picture = usePlayerPicture(player, league, team);
  // Unlike in rows and tiles, the league's colour comes before the team's.
  const { leagueColor } = useLeagueConfig(league);
  const teamColor = leagueColor ?? team?.color;
  const close = () => modalRef.current?.close();
  const replace = () => {
    onReplacePick();
    close();
  };
  return (
    <Modal id="replacePick" modalRef={modalRef}>
      <Box paddingHorizontal="s16">
        <PlayerAlertOverlay player={{ ...picture, teamColor }} />
        <SheetIntroduction title={t("one_pick_per_player")}>
          {t("make_only_one_pick", { player: formatPlayerName(player) })}
        </SheetIntroduction>
        <PickLine name={t("current_pick")} pick={currentPick} />
        <Hairline color="gray3" />
        <PickLine name={t("new_pick")} pick={newPick} />
        <Box gap="s12" marginTop="s16">
          <Button hierarchy="primary" label={t("replace_with_new_pick")} onPress={replace} />
          <Button variant="light" label={t("keep_current_pick")} onPress={close} />
        </Box>
      </Box>
    </Modal>
  );
}
