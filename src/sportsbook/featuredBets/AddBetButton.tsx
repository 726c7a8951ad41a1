import { StyleSheet } from "react-native";
import { PadlockIcon } from "../../design/icons/PadlockIcon";
import { useDeliberatePress } from "../../design/primitives/presses";
import { selectedState } from "../../design/primitives/selectedState";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { designSystem } from "../../design/tokens/designSystem";
import { useTranslation } from "../../foundation/texts/texts";
import { useFormatOdds } from "../markets/odds";
import { type FeaturedBet, getLegs } from "./featuredBets";
import { useFeaturedBetActions, useLiveBet, useSelectionInfo } from "./useFeaturedBetActions";

const getOptionIds = (bet: FeaturedBet) => getLegs(bet).map(({ option }) => option.id);

type Props = { featuredBet: FeaturedBet; title: string; testID: string };

/** Shows the bet's odds, and adds it to the slip at the prices that the user saw, or removes it. */
export function AddBetButton({ featuredBet, title, testID }: Props) {
  const { t } = useTranslation("bets");
  const { addFeaturedBet, removeFeaturedBet } = useFeaturedBetActions();
  const liveBet = useLiveBet(featuredBet);
  const { isSuspended, isAlreadySelected, odds: totalOdds } = useSelectionInfo(liveBet);
  const odds = useFormatOdds(totalOdds);
  // A press is ignored if `contentKey` changes under the finger. The key leaves out the price: if only that changes, the bet is added
  // at the price that the user saw.
  const press = useDeliberatePress({
    contentKey: `${featuredBet.id} ${isSuspended}`,
    readContent: () => liveBet,
    handlePress: (bet) => (isAlreadySelected ? removeFeaturedBet(getOptionIds(bet)) : addFeaturedBet(bet)),
  });
  return (
    <Touchable
      {...press}
      {...selectedState(isAlreadySelected)}
      role="button"
      aria-label={`${title}, ${isSuspended ? t("suspended") : odds}`}
      disabled={isSuspended}
      testID={testID}
      style={[styles.button, isAlreadySelected && styles.selected]}
    >
      {isSuspended ? (
        <>
          <PadlockIcon />
          <Text variant="labelLarge" color="gray4">
            {t("suspended")}
          </Text>
        </>
      ) : (
        <Text fontSize={13} lineHeight={20} fontWeight="600" color={isAlreadySelected ? "gray8" : "gray1"}>
          {odds}
        </Text>
      )}
    </Touchable>
  );
}

const { gray6, white } = designSystem.colors;
const styles = StyleSheet.create({
  button: {
    height: 44,
    marginBottom: 8,
    borderRadius: 10,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: gray6,
  },
  selected: { backgroundColor: white },
});
