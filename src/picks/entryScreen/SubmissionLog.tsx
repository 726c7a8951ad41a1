import type { PropsWithChildren } from "react";
import { Row, TouchableBox } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { showAlert } from "../../device/alert/alert";
import { copyText } from "../../device/clipboard/clipboard";
import { twoDigits } from "../../foundation/formatting/numbers";
import { logger } from "../../foundation/logging/logger";
import { useTranslation } from "../../foundation/texts/texts";
import { standingOf } from "../entries/describeEntry";
import type { ListedEntry } from "../entries/entryFigures";

/** "09/05/2024 07:05 PM". What can't be read stays as it is. */
function formatMoment(text: string) {
  const date = new Date(text);
  if (Number.isNaN(date.getTime())) return text;
  const day = [date.getMonth() + 1, date.getDate(), date.getFullYear()].map(twoDigits).join("/");
  const hours = date.getHours();
  return `${day} ${twoDigits(hours % 12 || 12)}:${twoDigits(date.getMinutes())} ${hours < 12 ? "AM" : "PM"}`;
}

const results = { WIN: "common:won", LOSS: "common:lost", VOID: "common:voided" } as const;

function resultKeyOf(entry: ListedEntry) {
  const { status, result } = standingOf(entry);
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
      <Line label={`${t("common:submitted")}:`}>{createdDate && formatMoment(createdDate)}</Line>
      <Line label={`${t("common:closed")}:`}>{settlementDate ? formatMoment(settlementDate) : "--"}</Line>
      <Line label={`${t("bets:result")}:`} isQuiet={false}>
        {resultKey && t(resultKey)}
      </Line>
    </>
  );
}
