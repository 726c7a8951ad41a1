import { useNavigation } from "@react-navigation/native";
import type { ReactElement } from "react";
import { StyleSheet } from "react-native";
import { CloseIcon } from "../../design/icons/CloseIcon";
import { Box, Row } from "../../design/primitives/Box";
import { Touchable } from "../../design/primitives/Touchable";
import { GASbkEvents } from "../../foundation/analytics/GASbkEvents";
import { useTranslation } from "../../foundation/texts/texts";
import { BetSlipBalanceButton } from "./BetSlipBalanceButton";

type Props = {
  rightItem?: ReactElement;
  onRightItemPress?: () => void;
  /** Nothing can be left or changed meanwhile. */
  isSubmitting?: boolean;
  /** The balance is too low for the slip. */
  hasBalanceError?: boolean;
  /** Names the balance button for tests. */
  testId?: string;
};

/** The top row of both products' slips. */
export function Header({ rightItem, onRightItemPress, isSubmitting, hasBalanceError, testId }: Props) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const close = () => {
    GASbkEvents.clickBetSlipCloseButton();
    navigation.goBack();
  };
  return (
    <Row justifyContent="space-between" alignItems="center" paddingHorizontal="s16" paddingVertical="s12">
      <Touchable
        role="button"
        aria-label={t("close")}
        hitSlop={20}
        disabled={isSubmitting}
        onPress={close}
        style={styles.side}
      >
        <CloseIcon />
      </Touchable>
      <BetSlipBalanceButton testId={testId} hasError={hasBalanceError} />
      {rightItem ? (
        <Touchable
          role="button"
          hitSlop={20}
          disabled={isSubmitting}
          onPress={onRightItemPress}
          style={[styles.side, styles.right]}
        >
          {rightItem}
        </Touchable>
      ) : (
        <Box width={50} />
      )}
    </Row>
  );
}

const styles = StyleSheet.create({ side: { width: 50 }, right: { alignItems: "flex-end" } });
