import { type PropsWithChildren, useEffect } from "react";
import { useAlerts } from "../design/sheets/useAlerts";
import { repetitions } from "../foundation/money/repetitions";
import { t } from "../foundation/texts/texts";

/** Says so, whatever screen is open, when the network has repeated a request and money has moved more than once. */
export function RepetitionNotice({ children }: PropsWithChildren) {
  const { showInfoSheet } = useAlerts();
  useEffect(
    () =>
      repetitions.listen(({ times }) =>
        showInfoSheet({
          title: t("repeated_title", { times }),
          description: t("repeated_description", { times }),
          buttonLabel: t("close"),
        }),
      ),
    [showInfoSheet],
  );
  return children;
}
