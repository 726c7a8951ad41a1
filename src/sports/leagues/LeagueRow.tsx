import type { ReactNode } from "react";
import { ScrollView, type ViewStyle } from "react-native";
import { Notice } from "../../design/loading/Failure";
import { Box } from "../../design/primitives/Box";
import { keyboardScrollProps } from "../../design/screen/keyboardScrollProps";
import { showScrollIndicator } from "../../device/platform/platform";
import { useTranslation } from "../../foundation/texts/texts";

type Props = {
  children: ReactNode;
  /** True if any of the leagues has games. */
  hasGames: boolean;
  spacing: Pick<ViewStyle, "gap" | "paddingTop">;
  testID?: string;
};

/** The leagues' buttons side by side. */
export function LeagueRow({ children, hasGames, spacing, testID }: Props) {
  const { t } = useTranslation("sports_events");
  return (
    <>
      <ScrollView
        {...keyboardScrollProps}
        testID={testID}
        horizontal
        showsHorizontalScrollIndicator={showScrollIndicator}
        style={{ flexGrow: 0 }}
        contentContainerStyle={{ paddingHorizontal: 16, paddingBottom: 28, ...spacing }}
      >
        {children}
      </ScrollView>
      {hasGames ? null : (
        <Box paddingBottom="s28">
          <Notice text={t("no_games")} />
        </Box>
      )}
    </>
  );
}
