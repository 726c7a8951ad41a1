import type { PropsWithChildren } from "react";
import { StyleSheet } from "react-native";
import { Box, Row } from "../design/primitives/Box";
import { Button } from "../design/primitives/Button";
import { Text } from "../design/primitives/Text";
import { MaxWidthWrapper } from "../design/screen/MaxWidthWrapper";
import { common } from "../design/tokens/common";
import { designSystem } from "../design/tokens/designSystem";
import { useIsSlipBesideTabs } from "./HomeBars";

type Props = PropsWithChildren<{
  label: string;
  /** The number of picks or bets on the slip. */
  count: number;
  analyticsTag: string;
  onOpen: () => void;
  testID?: string;
  countTestID?: string;
}>;

/** Shown below a lobby. Its children sum up the slip, and its button opens it. */
export function SlipBar({ children, label, count, analyticsTag, onOpen, testID, countTestID }: Props) {
  const isBesideTabs = useIsSlipBesideTabs(); // in low windows
  return (
    <Box backgroundColor="gray8" style={[styles.bar, isBesideTabs && common.flex]}>
      <MaxWidthWrapper>
        <Row minHeight={isBesideTabs ? 56 : 72} alignItems="center" gap="s24" paddingHorizontal="s16">
          {children}
          <Button
            shape="pill"
            hierarchy="primary"
            label={
              <Row alignItems="center" gap="s12">
                <Text variant="buttonLabel" color="gray8">
                  {label}
                </Text>
                <Box width={24} height={24} borderRadius="r12" backgroundColor="gray8">
                  <Text textAlign="center" lineHeight={24} testID={countTestID}>
                    {count}
                  </Text>
                </Box>
              </Row>
            }
            analyticsTag={analyticsTag}
            testID={testID}
            onPress={onOpen}
          />
        </Row>
      </MaxWidthWrapper>
    </Box>
  );
}

const styles = StyleSheet.create({
  bar: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: designSystem.colors.gray5 },
});
