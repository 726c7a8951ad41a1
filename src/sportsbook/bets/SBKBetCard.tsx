import { useNavigation } from "@react-navigation/native";
import { type ComponentType, memo } from "react";
import { ComboSbkBetCard } from "../betCards/ComboSbkBetCard";
import type { PlacedBetCardProps } from "../betCards/ResultCard";
import { ScriptSbkBetCard } from "../betCards/ScriptSbkBetCard";
import { SingleSbkBetCard } from "../betCards/SingleSbkBetCard";
import type { PlacedBet } from "../betslip/placedBets";

const cards: Record<PlacedBet["bet_type"], ComponentType<PlacedBetCardProps>> = {
  SINGLE: SingleSbkBetCard,
  SCRIPT: ScriptSbkBetCard,
  COMBO: ComboSbkBetCard,
};

/** A bet of the list. */
export const SBKBetCard = memo(function SBKBetCard({ bet }: { bet: PlacedBet }) {
  const navigation = useNavigation();
  // The service may know types that this version doesn't.
  const Card: ComponentType<PlacedBetCardProps> | undefined = cards[bet.bet_type];
  if (!Card) return null;
  const params = { betId: bet.id, bet };
  return (
    <Card
      bet={bet}
      onPress={() => navigation.navigate("SbkBetScreen", params)}
      onSharePress={() => navigation.navigate("BetShareScreen", params)}
    />
  );
});
