import { CheckMarkIcon } from "../../design/icons/CheckMarkIcon";
import { Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { designSystem } from "../../design/tokens/designSystem";

/** What a deposit brings on top. */
export const PromotionalBanner = ({ isVisible, message }: { isVisible: boolean; message: string }) =>
  isVisible && message ? (
    <Row
      width="100%"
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
