import { type ReactNode, useEffect, useState } from "react";
import { useTranslation } from "../../foundation/texts/texts";
import { Box } from "../primitives/Box";
import { LoadingSpinner } from "../primitives/LoadingSpinner";
import { Text } from "../primitives/Text";
import { Failure } from "./Failure";

/** Milliseconds until a text says that something is still loading. */
const LONG = 4000;
/** Milliseconds from then until a retry is offered. */
const TOO_LONG = 26_000;

const next = { short: "long", long: "tooLong" } as const;

type Props = {
  /** A skeleton of the content. Defaults to a spinner. */
  children?: ReactNode;
  /** For loads that may never end, such as a web page: offers a retry after half a minute. */
  retry?: () => unknown;
};

/** Shown in place of content that is loading. */
export function Waiting({ children, retry }: Props) {
  const { t } = useTranslation("common");
  const [length, setLength] = useState<"short" | "long" | "tooLong">("short");
  useEffect(() => {
    if (length === "tooLong") return;
    const timer = setTimeout(setLength, length === "short" ? LONG : TOO_LONG, next[length]);
    return () => clearTimeout(timer);
  }, [length]);

  if (length === "tooLong" && retry) {
    const tryAgain = () => {
      setLength("short");
      return retry();
    };
    return <Failure retry={tryAgain} />;
  }
  const words = length === "short" ? null : <Text variant="bodyMedium">{t("loading_header")}</Text>;
  if (children) {
    return (
      <Box aria-busy>
        {children}
        <Box position="absolute" top={8} alignSelf="center" aria-live="polite">
          {words ? (
            <Box backgroundColor="gray5" borderRadius="r16" paddingHorizontal="s12" paddingVertical="s4">
              {words}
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
        {words}
      </Box>
    </Box>
  );
}
