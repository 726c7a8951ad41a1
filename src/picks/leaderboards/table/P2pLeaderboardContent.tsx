import { useFocusEffect } from "@react-navigation/native";
import { StyleSheet } from "react-native";
import { Box, Row } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { keyboardScrollProps } from "../../../design/screen/keyboardScrollProps";
import { BSFlatList } from "../../../design/sheets/lazySheets";
import { showScrollIndicator } from "../../../device/platform/platform";
import { useTranslation } from "../../../foundation/texts/texts";
import type { LeaderboardEntry } from "../board";
import { Cell, type Column, TableRow } from "./TableRow";

function TableHeader() {
  const { t } = useTranslation("common");
  const titles: [Column, string][] = [
    ["rank", "Rnk"],
    ["player", t("player")],
    ["picks", t("picks")],
    ["points", "Pts"],
    ["result", t("bets:result")],
  ];
  return (
    <Row height={52} alignItems="center" paddingHorizontal="s16" backgroundColor="gray6">
      {titles.map(([column, title]) => (
        <Cell key={column} column={column}>
          <Text variant="bodySmall" color="gray2">
            {title}
          </Text>
        </Cell>
      ))}
    </Row>
  );
}

/** A group's ranking. The leader stays visible while the others scroll, so that they can be compared. */
export const P2pLeaderboardContent = ({ entries }: { entries: readonly LeaderboardEntry[] }) => (
  <Box flex={1}>
    <TableHeader />
    {entries.length ? (
      <BSFlatList
        {...keyboardScrollProps}
        data={entries}
        keyExtractor={({ id }, index) => `${id}-${index}`}
        renderItem={({ item, index }) => <TableRow item={item} index={index} />}
        stickyHeaderIndices={[0]}
        showsVerticalScrollIndicator={showScrollIndicator}
        focusHook={useFocusEffect}
        style={styles.list}
      />
    ) : null}
  </Box>
);

const styles = StyleSheet.create({ list: { flex: 1 } });
