import { StyleSheet } from "react-native";
import { PadlockIcon } from "../../../design/icons/PadlockIcon";
import { chosen } from "../../../design/primitives/chosen";
import { Text } from "../../../design/primitives/Text";
import { Touchable } from "../../../design/primitives/Touchable";
import { useSeenPress } from "../../../design/primitives/useSeenPress";
import { designSystem } from "../../../design/tokens/designSystem";
import { useTranslation } from "../../../foundation/texts/texts";
import { useFormatOdds } from "../../markets/odds";
import { type FeaturedBet, legsOf } from "../featuredBets";
import { useOfferedBet } from "../offeredBet";
import { useFeaturedBetActions, useSelectionInfo } from "../useFeaturedBetActions";

const optionIdsOf = (bet: FeaturedBet) => legsOf(bet).map(({ option }) => option.id);

type Props = { featuredBet: FeaturedBet; title: string; testID: string };

/** Says what the bet pays. It puts the bet on the slip as the user has seen it, or takes it off. */
export function AddBetButton({ featuredBet, title, testID }: Props) {
  const { t } = useTranslation("bets");
  const { addFeaturedBet, removeFeaturedBet } = useFeaturedBetActions();
  const offered = useOfferedBet(featuredBet);
  const { isSuspended, isAlreadySelected, odds: totalOdds } = useSelectionInfo(offered);
  const odds = useFormatOdds(totalOdds);
  const press = useSeenPress(
    `${featuredBet.id} ${isSuspended}`,
    () => offered,
    (seen) => (isAlreadySelected ? removeFeaturedBet(optionIdsOf(seen)) : addFeaturedBet(seen)),
  );
  return (
    <Touchable
      {...press}
      {...chosen(isAlreadySelected)}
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
