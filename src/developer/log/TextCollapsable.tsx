import { useIsOpen } from "../../design/disclosure/rowMemory";
import { Box } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { copyText } from "../../device/clipboard/clipboard";
import { logger } from "../../foundation/logging/logger";

/** So many characters fit into ten lines of the smallest phone. */
const SHORT = 300;

/** A long text, cut until it is wanted whole. A press copies all of it. */
export function TextCollapsable({ text }: { text: string }) {
  const [isOpen, setIsOpen] = useIsOpen("details");
  const isCut = !isOpen && text.length > SHORT;
  const copy = () =>
    copyText(text).catch((error) => logger.warn("[Developer]", "The clipboard takes no log entry", error));
  return (
    <Box padding="s8">
      <Text variant="bodySmall" numberOfLines={isCut ? 10 : undefined} onPress={() => void copy()}>
        {text}
      </Text>
      {isCut ? (
        <Text role="button" variant="bodySmall" fontWeight="700" textAlign="right" onPress={() => setIsOpen(true)}>
          EXPAND
        </Text>
      ) : null}
    </Box>
  );
}
