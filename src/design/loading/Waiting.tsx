import { type ReactNode, useEffect, useState } from "react";
import { useTranslation } from "../../foundation/texts/texts";
import { Box } from "../primitives/Box";
import { LoadingSpinner } from "../primitives/LoadingSpinner";
import { Text } from "../primitives/Text";
import { Failure } from "./Failure";

/** In milliseconds, until a text says that something is still loading. */
const TEXT_DELAY = 4000;
/** In milliseconds, from then until a retry is offered. */
const RETRY_DELAY = 26_000;

type Props = {
  /** A skeleton of the content. Defaults to a spinner. */
  children?: ReactNode;
  /** For loads that may never end, such as a web page: offers a retry after half a minute. */
  retry?: () => unknown;
};

/** Shown in place of content that is loading. */
export function Waiting({ children, retry }: Props) {
  const { t } = useTranslation("common");
  const [wait, setWait] = useState<"short" | "long" | "too long">("short");
  useEffect(() => {
    if (wait === "too long") return;
    const timer =
      wait === "short" ? setTimeout(setWait, TEXT_DELAY, "long") : setTimeout(setWait, RETRY_DELAY, "too long");
    return () => clearTimeout(timer);
  }, [wait]);

  if (wait === "too long" && retry) {
    const tryAgain = () => {
      setWait("short");
      return retry();
    };
    return <Failure retry={tryAgain} />;
  }
  const message = wait === "short" ? null : <Text variant="bodyMedium">{t("loading_header")}</Text>;
  if (children) {
    return (
      <Box aria-busy>
        {children}
        <Box position="absolute" top={8} alignSelf="center" aria-live="polite">
          {message ? (
            <Box backgroundColor="gray5" borderRadius="r16" paddingHorizontal="s12" paddingVertical="s4">
              {message}
            </Box>
          ) : null}
        </Box>
      </Box>
    );
  }
  return (
    <Box flexGrow={1} justifyContent="center" aria-busy>
      <Box height={40} />
      <LoadingSpinner />
      <Box height={40} alignItems="center" justifyContent="flex-end" aria-live="polite">
        {message}
      </Box>
    </Box>
  );
}
