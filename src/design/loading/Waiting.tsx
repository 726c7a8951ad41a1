import { type ReactNode, useEffect, useState } from "react";
import { useTranslation } from "../../foundation/texts/texts";
import { Box } from "../primitives/Box";
import { Text } from "../primitives/Text";
import { LoadingSpinner } from "../screen/LoadingSpinner";
import { Failure } from "./Failure";

/** After so many milliseconds a wait says that it is one. */
const LONG = 4000;
/** So much later, what can be asked for again is waited for no more. */
const TOO_LONG = 26_000;

const next = { short: "long", long: "tooLong" } as const;

type Props = {
  /** The shape of what comes. A spinner when absent. */
  children?: ReactNode;
  /** Asks anew. For waits that may have no end of their own, as that for a web page. */
  retry?: () => unknown;
};

/** Stands where something will show once it is here. */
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
