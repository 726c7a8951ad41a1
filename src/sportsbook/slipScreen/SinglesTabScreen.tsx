import { useRef } from "react";
import { FlatList, StyleSheet } from "react-native";
import { keyboardScrollProps } from "../../design/screen/keyboardScrollProps";
import { common } from "../../design/tokens/common";
import { useSbkBetSlipStore } from "../betslip/betSlipStore";
import { SinglesCard } from "../slipCards/SinglesCard";
import { focusStake } from "../slipCards/stakeFocus";
import { useBetInRoute } from "./useBetInRoute";

export function SinglesTabScreen() {
  const ids = useSbkBetSlipStore(({ selectionOrder }) => selectionOrder);
  const list = useRef<FlatList<string>>(null);
  const scrollTo = (betId: string) => {
    const index = ids.indexOf(betId);
    // Aligned at the bottom, because a small window may only have room for the card's lower part, which holds the stake.
    if (index >= 0) list.current?.scrollToIndex({ index, animated: false, viewPosition: 1 });
  };
  /** Keeps the edited stake and its error visible while the pad opens. */
  const scrollToEditedBet = () => {
    const { editBetId, showKeyboard } = useSbkBetSlipStore.getState();
    if (showKeyboard) scrollTo(editBetId ?? "");
  };
  const hasBetInRoute = useBetInRoute((betId) => {
    scrollTo(betId);
    focusStake(betId);
  });
  return (
    <FlatList
      ref={list}
      {...keyboardScrollProps}
      data={ids}
      keyExtractor={(id) => id}
      renderItem={({ item, index }) => <SinglesCard selectionId={item} isLastItem={index === ids.length - 1} />}
      // Any row may be the one to scroll to.
      initialNumToRender={hasBetInRoute ? ids.length : 5}
      onLayout={scrollToEditedBet}
      onContentSizeChange={scrollToEditedBet}
      // The row hasn't been measured yet.
      onScrollToIndexFailed={({ index }) => setTimeout(() => scrollTo(ids[index] ?? ""), 50)}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={[common.narrow, styles.singles]}
    />
  );
}

const styles = StyleSheet.create({ singles: { paddingHorizontal: 16, paddingVertical: 18 } });
