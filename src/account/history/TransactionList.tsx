import { FlashList } from "@shopify/flash-list";
import { type ReactElement, useEffect, useMemo } from "react";
import type { Animated } from "react-native";
import { Box } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { Loading } from "../../design/screen/Loading";
import { common } from "../../design/tokens/common";
import { showScrollIndicator } from "../../device/platform/platform";
import type { TransactionActivityRow } from "../../wallet/history/transactionActivity";
import { TransactionCard } from "./TransactionCard";

type Item = { key: string; month: string } | { key: string; transaction: TransactionActivityRow };

const monthOf = (time: number) => new Date(time).toLocaleString("en-US", { month: "long" });
const monthAndYearOf = (time: number) => new Date(time).getFullYear() * 12 + new Date(time).getMonth();

/** Inserts a heading before the first transaction of each month. */
function withMonths(transactions: TransactionActivityRow[]) {
  let currentMonth: number | undefined;
  return transactions.flatMap((transaction): Item[] => {
    const { user_wallet_id: key, created_at } = transaction;
    const startsMonth = currentMonth !== monthAndYearOf(created_at);
    currentMonth = monthAndYearOf(created_at);
    const row = { key, transaction };
    return startsMonth ? [{ key: `month of ${key}`, month: monthOf(created_at) }, row] : [row];
  });
}

function MonthHeader({ month, isFirst }: { month: string; isFirst: boolean }) {
  return (
    <Text
      testID={`monthHeader-${month}`}
      role="heading"
      variant="headlineMedium"
      marginTop={isFirst ? "s16" : "s32"}
      marginBottom="s8"
    >
      {month}
    </Text>
  );
}

type Props = {
  /** Scrolls away with the list. */
  bar: ReactElement | null;
  transactions: TransactionActivityRow[];
  fetchNextPage: () => void;
  isFetchingNextPage: boolean;
  scrollAnim: Animated.Value;
};

/** All transactions, grouped by month. More pages load as the user approaches the end. */
export function TransactionList({ bar, transactions, fetchNextPage, isFetchingNextPage, scrollAnim }: Props) {
  const items = useMemo(() => withMonths(transactions), [transactions]);
  // Resets the bar's animation: whatever replaces the list starts at the top.
  useEffect(() => () => scrollAnim.setValue(0), [scrollAnim]);
  return (
    <FlashList
      testID="transactionList"
      data={items}
      ListHeaderComponent={bar}
      keyExtractor={({ key }) => key}
      getItemType={(item) => ("month" in item ? "month" : "transaction")}
      renderItem={({ item, index }) => (
        <Box paddingHorizontal="s16" style={common.narrow}>
          {"month" in item ? (
            <MonthHeader month={item.month} isFirst={index === 0} />
          ) : (
            <TransactionCard transaction={item.transaction} />
          )}
        </Box>
      )}
      onEndReachedThreshold={0.5}
      onEndReached={fetchNextPage}
      ListFooterComponent={
        <Box height={56} justifyContent="center">
          {isFetchingNextPage ? <Loading /> : null}
        </Box>
      }
      onScroll={({ nativeEvent }) => scrollAnim.setValue(nativeEvent.contentOffset.y)}
      scrollEventThrottle={16}
      showsVerticalScrollIndicator={showScrollIndicator}
    />
  );
}
