import { useNavigation } from "@react-navigation/native";
import { type ComponentType, memo } from "react";
import type { PlacedBetCardProps } from "../betCards/PlacedBetCards";
import { ComboSbkBetCard, ScriptSbkBetCard, SingleSbkBetCard } from "../betCards/PlacedBetCards";
import type { PlacedBet } from "../betslip/placedBets";

const cards: Record<PlacedBet["bet_type"], ComponentType<PlacedBetCardProps>> = {
  SINGLE: SingleSbkBetCard,
  SCRIPT: ScriptSbkBetCard,
  COMBO: ComboSbkBetCard,
};

export const SBKBetCard = memo(function SBKBetCard({ bet }: { bet: PlacedBet }) {
  const navigation = useNavigation();
  // The service may send a type that this version doesn't know.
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
