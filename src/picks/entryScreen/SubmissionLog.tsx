import type { PropsWithChildren } from "react";
import { Row, TouchableBox } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { showAlert } from "../../device/alert/alert";
import { copyText } from "../../device/clipboard/clipboard";
import { formatMoment } from "../../foundation/formatting/moments";
import { logger } from "../../foundation/logging/logger";
import { useTranslation } from "../../foundation/texts/texts";
import { normalizeStatus } from "../entries/describeEntry";
import type { ListedEntry } from "../entries/entryFigures";

/** What can't be read stays as it is. */
const readMoment = (text: string) => (Number.isNaN(Date.parse(text)) ? text : formatMoment(new Date(text)));

const results = { WIN: "common:won", LOSS: "common:lost", VOID: "common:voided" } as const;

function resultKeyOf(entry: ListedEntry) {
  const { status, result } = normalizeStatus(entry);
  if (!status) return undefined;
  return status === "PENDING" ? "common:pending" : results[result ?? "VOID"];
}

const Line = ({ label, isQuiet = true, children }: PropsWithChildren<{ label: string; isQuiet?: boolean }>) => (
  <Row justifyContent="space-between" gap="s16">
    <Text variant="bodyMedium" color={isQuiet ? "gray2" : undefined}>
      {label}
    </Text>
    <Text variant="bodyMedium" color={isQuiet ? "gray2" : undefined} flexShrink={1}>
      {children}
    </Text>
  </Row>
);

/** When an entry was placed and closed, and how it ended. */
export function SubmissionLog({ entry }: { entry: ListedEntry }) {
  const { t } = useTranslation("betslip_pickem");
  const { id, createdDate, settlementDate } = entry;
  const copyId = async () => {
    try {
      await copyText(id);
      showAlert("Entry ID copied to clipboard", id);
    } catch (error) {
      logger.warn("[Entry]", "The id can't be copied", error);
    }
  };
  const resultKey = resultKeyOf(entry);
  return (
    <>
      <Text variant="titleSmall">{t("submission_log")}</Text>
      <TouchableBox onLongPress={() => void copyId()}>
        <Line label={t("entry_id")}>{id}</Line>
      </TouchableBox>
      <Line label={`${t("common:submitted")}:`}>{createdDate && readMoment(createdDate)}</Line>
      <Line label={`${t("common:closed")}:`}>{settlementDate ? readMoment(settlementDate) : "--"}</Line>
      <Line label={`${t("bets:result")}:`} isQuiet={false}>
        {resultKey && t(resultKey)}
      </Line>
    </>
  );
}
