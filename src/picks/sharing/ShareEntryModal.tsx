import { Box } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import type { SheetProps } from "../../design/sheets/appSheet";
import { Modal } from "../../design/sheets/Modal";
import type { Alerts } from "../../design/sheets/useAlerts";
import { useTranslation } from "../../foundation/texts/texts";
import { ShareButton } from "./sheet/ShareButton";
import { useShareTargets } from "./sheet/useShareTargets";

type ShareData = {
  link?: string;
  /** The address of the picture. */
  imageUri: string;
  /** Has no effect: toasts show through the alerts of the whole app. */
  showToast?: Alerts["showToast"];
  /** Runs however the sheet is closed. */
  onDismiss?: () => void;
};

function Content({ link, imageUri }: ShareData) {
  const { t } = useTranslation("pickem_share_entry_modal");
  const targets = useShareTargets({ link, imageUri });
  return (
    <Box padding="s16" gap="s16">
      <Text role="heading" variant="headlineMedium" fontWeight="700" textAlign="center">
        {t("title")}
      </Text>
      <Text variant="bodyMedium" color="gray2" textAlign="center">
        {t("description")}
      </Text>
      <Box flexDirection="row" flexWrap="wrap" rowGap="s16" marginBottom="s16">
        {targets.map((target) => (
          <ShareButton key={target.name} {...target} />
        ))}
      </Box>
    </Box>
  );
}

export default function ShareEntryModal({ modalRef, params }: SheetProps<ShareData>) {
  return (
    <Modal id="shareEntry" modalRef={modalRef} onDismiss={params.onDismiss}>
      <Content {...params} />
    </Modal>
  );
}
