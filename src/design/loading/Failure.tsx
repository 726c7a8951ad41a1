import { type ReactNode, useEffect, useEffectEvent, useState } from "react";
import { onReconnect } from "../../foundation/effects/onReconnect";
import { useTranslation } from "../../foundation/texts/texts";
import { Button } from "../primitives/Button";
import { Notice } from "./Notice";

type Props = {
  /** Tries again. While a promise that it gives is open, the button waits with it. */
  retry: () => unknown;
  /** Trying again changes nothing but what shows. So it needs no press once a lost connection is back. */
  isRead?: boolean;
  /** What went wrong, where more is known. */
  text?: string;
  /** Other ways on. */
  children?: ReactNode;
};

/** Stands where something could not be loaded, and offers another try. */
export function Failure({ retry, isRead, text, children }: Props) {
  const { t } = useTranslation("common");
  const [isTrying, setIsTrying] = useState(false);
  const tryAgain = async () => {
    setIsTrying(true);
    try {
      await retry();
    } catch {
      // What has failed again still says so.
    }
    setIsTrying(false);
  };
  const readAgain = useEffectEvent(() => void tryAgain());
  useEffect(() => (isRead ? onReconnect(() => readAgain()) : undefined), [isRead]);
  return (
    <Notice isAlert text={text ?? t("simple_error_message")}>
      <Button
        shape="pill"
        hierarchy="primary"
        label={t("try_again")}
        loading={isTrying}
        disabled={isTrying}
        onPress={() => void tryAgain()}
      />
      {children}
    </Notice>
  );
}
