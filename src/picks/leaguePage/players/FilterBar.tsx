import type { PropsWithChildren } from "react";
import { StyleSheet } from "react-native";
import Animated from "react-native-reanimated";
import { Box } from "../../../design/primitives/Box";
import { MaxWidthWrapper } from "../../../design/screen/MaxWidthWrapper";
import { StickyView } from "../../../design/tabs/StickyHeader";
import { TAB_HEIGHT } from "../../../design/tabs/topTabBarOptions";
import { designSystem } from "../../../design/tokens/designSystem";
import type { LeaguePage } from "../leaguePage";

export const FILTERS_HEIGHT = 68;

type Props = PropsWithChildren<Pick<LeaguePage, "translationDistance" | "separatorStyles">> & {
  /** Whether it stands over rows. */
  isNarrow?: boolean;
};

/** Stays below the tabs, over the list that its chips narrow. Without chips only the line is there. */
export const FilterBar = ({ translationDistance, separatorStyles, isNarrow, children }: Props) => (
  <StickyView style={{ top: translationDistance + TAB_HEIGHT }}>
    {children ? (
      <Box height={FILTERS_HEIGHT} justifyContent="center" backgroundColor="gray8">
        <MaxWidthWrapper isNarrow={isNarrow}>{children}</MaxWidthWrapper>
      </Box>
    ) : null}
    <Animated.View style={[styles.line, separatorStyles]} />
  </StickyView>
);

const styles = StyleSheet.create({ line: { height: 1, backgroundColor: designSystem.colors.gray5 } });
