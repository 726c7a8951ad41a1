import type { PropsWithChildren } from "react";
import { ScrollView, StyleSheet } from "react-native";
import { ProgressiveContent } from "../../../design/loading/deferred";
import { Box } from "../../../design/primitives/Box";
import { keysScroll } from "../../../design/screen/keysScroll";
import { isWeb } from "../../../device/platform/platform";
import { SectionTitle } from "./SectionTitle";

/** As many places are held for players who are still on their way. */
export const awaitedPlaces = Array.from({ length: isWeb ? 10 : 5 }, (_, index) => index);

type Props = PropsWithChildren<{
  title: string;
  /** Whether the children only hold the places of players. */
  isWaiting: boolean;
  gap?: number;
  showsIndicator?: boolean;
  testID?: string;
}>;

/** A section of players side by side. */
export const PortraitList = ({ title, isWaiting, gap, showsIndicator = false, testID, children }: Props) => (
  <Box paddingBottom="s28">
    <SectionTitle title={title} />
    <ScrollView
      {...keysScroll}
      testID={testID}
      horizontal
      showsHorizontalScrollIndicator={showsIndicator}
      style={styles.list}
      contentContainerStyle={[styles.content, { gap }]}
    >
      <ProgressiveContent key={isWaiting ? "places" : "players"} first={5}>
        {children}
      </ProgressiveContent>
    </ScrollView>
  </Box>
);

const styles = StyleSheet.create({
  list: { flexGrow: 0 },
  content: { paddingHorizontal: 16 },
});
