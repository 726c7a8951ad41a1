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

const getMonthName = (time: number) => new Date(time).toLocaleString("en-US", { month: "long" });
/** The number of months since the year 0, to compare the months of different years. */
const getMonthCount = (time: number) => new Date(time).getFullYear() * 12 + new Date(time).getMonth();

/** Inserts a heading before the first transaction of each month. */
function insertMonthHeadings(transactions: TransactionActivityRow[]) {
  let currentMonth: number | undefined;
  return transactions.flatMap((transaction): Item[] => {
    // Despite its name, `user_wallet_id` is the transaction's id.
    const { user_wallet_id: key, created_at } = transaction;
    const startsMonth = currentMonth !== getMonthCount(created_at);
    currentMonth = getMonthCount(created_at);
    const row = { key, transaction };
    return startsMonth ? [{ key: `month of ${key}`, month: getMonthName(created_at) }, row] : [row];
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
  /** The navigation bar, if it scrolls away with the list. */
  navBar: ReactElement | null;
  transactions: TransactionActivityRow[];
  fetchNextPage: () => void;
  isFetchingNextPage: boolean;
  scrollAnim: Animated.Value;
};

export function TransactionList({ navBar, transactions, fetchNextPage, isFetchingNextPage, scrollAnim }: Props) {
  const items = useMemo(() => insertMonthHeadings(transactions), [transactions]);
  // The navigation bar changes as the list scrolls. Whatever replaces the list starts at the top.
  useEffect(() => () => scrollAnim.setValue(0), [scrollAnim]);
  return (
    <FlashList
      testID="transactionList"
      data={items}
      ListHeaderComponent={navBar}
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
