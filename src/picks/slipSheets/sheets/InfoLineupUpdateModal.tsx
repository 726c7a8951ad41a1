import { Box } from "../../../design/primitives/Box";
import { Button } from "../../../design/primitives/Button";
import type { SheetProps } from "../../../design/sheets/appSheet";
import { ScrollableModal } from "../../../design/sheets/Modal";
import { useTranslation } from "../../../foundation/texts/texts";
import { useBetslipStore } from "../../slip/pickSlipStore";
import type { ChangedPick } from "../../slip/projectionChanges";
import { ProjectionChangedModalContent } from "./ProjectionChangedModalContent";
import { SheetIntroduction } from "./SheetParts";

type Changes = { picksWithChangedProjections: ChangedPick[] };

export default function InfoLineupUpdateModal({ modalRef, params }: SheetProps<Changes>) {
  const { t } = useTranslation("lineup_update_modal");
  const { picksWithChangedProjections } = params;
  const proceed = () => {
    useBetslipStore.getState().actions.updateProjections(picksWithChangedProjections);
    modalRef.current?.close();
  };
  return (
    <ScrollableModal
      id="infoLineupUpdate"
      sheetRef={modalRef}
      dismissible={false}
      footer={
        <Box padding="s16">
          <Button hierarchy="primary" label={t("continue")} onPress={proceed} />
        </Box>
      }
    >
      <Box paddingHorizontal="s16">
        <SheetIntroduction title={t("projections_have_changed")}>{t("accepted_changes")}</SheetIntroduction>
        <ProjectionChangedModalContent picks={picksWithChangedProjections} />
      </Box>
    </ScrollableModal>
  );
}
