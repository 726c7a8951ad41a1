import { useWindowDimensions } from "react-native";
import { CheckMarkIcon } from "../../design/icons/CheckMarkIcon";
import { Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { common } from "../../design/tokens/common";
import { designSystem } from "../../design/tokens/designSystem";

/** What a deposit brings on top. It reaches from edge to edge, but not where the window is wider than the screen's content. */
export function PromotionalBanner({ isVisible, message }: { isVisible: boolean; message: string }) {
  const isInset = useWindowDimensions().width > common.narrow.maxWidth;
  return isVisible && message ? (
    <Row
      marginHorizontal={isInset ? "s16" : undefined}
      borderRadius={isInset ? "r10" : undefined}
      minHeight={48}
      alignItems="center"
      gap="s12"
      paddingHorizontal="s16"
      paddingVertical="s8"
      backgroundColor="purple2"
    >
      <CheckMarkIcon color={designSystem.colors.gray8} />
      <Text variant="titleSmall" color="gray8" flex={1}>
        {message}
      </Text>
    </Row>
  ) : null;
}
