import { CopiedIcon, CopyLinkIcon } from "../../design/icons/shareIcons";
import { Box, Row } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import type { SheetProps } from "../../design/sheets/appSheet";
import { Modal } from "../../design/sheets/Modal";
import { designSystem } from "../../design/tokens/designSystem";
import { useTranslation } from "../../foundation/texts/texts";
import { useCopyLink } from "../../frame/useCopyLink";

const { gray8 } = designSystem.colors;

type ContentProps = {
  title: string;
  description: string;
  link: string;
  onLinkCopiedMessage?: string;
  /** Called after the link was copied to the clipboard. */
  copyLinkAnalyticsEvent?: () => void;
};

function LinkSharingModalContent({
  title,
  description,
  link,
  onLinkCopiedMessage,
  copyLinkAnalyticsEvent,
}: ContentProps) {
  const { t } = useTranslation("common");
  const { isCopied, copyLink } = useCopyLink(link, onLinkCopiedMessage);
  const copy = async () => {
    if (link && (await copyLink())) copyLinkAnalyticsEvent?.();
  };
  return (
    <Box paddingHorizontal="s16">
      <Box paddingTop="s16" paddingHorizontal="s8">
        <Text role="heading" variant="headlineMedium" fontWeight="700" textAlign="center">
          {title}
        </Text>
        <Text variant="bodyMedium" color="gray2" textAlign="center" paddingTop="s4" paddingBottom="s22">
          {description}
        </Text>
      </Box>
      <Box marginHorizontal="s16" marginBottom="s16">
        <Button
          hierarchy="primary"
          analyticsTag="Copy link"
          onPress={() => void copy()}
          label={
            <Row alignItems="center" justifyContent="center">
              {isCopied ? <CopiedIcon color={gray8} /> : <CopyLinkIcon color={gray8} />}
              <Text variant="buttonLabel" color="gray8" marginLeft="s8" paddingRight="s16">
                {t("copy_link")}
              </Text>
            </Row>
          }
        />
      </Box>
    </Box>
  );
}

export default function SendInviteModal({ modalRef, params }: SheetProps<{ link: string; onDismiss?: () => void }>) {
  const { t } = useTranslation("raf");
  return (
    <Modal id="sendInvite" modalRef={modalRef} onDismiss={params.onDismiss}>
      <LinkSharingModalContent
        title={t("send_invite_modal_title")}
        description={t("send_invite_modal_description")}
        link={params.link}
      />
    </Modal>
  );
}
