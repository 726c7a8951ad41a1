import { StyleSheet } from "react-native";
import { ExpandableText } from "../../../design/disclosure/ExpandableText";
import { Box, Row } from "../../../design/primitives/Box";
import { Picture } from "../../../design/primitives/Picture";
import { Text } from "../../../design/primitives/Text";
import { getNonRegularProjections } from "../../../sports/fantasy/projectionTypes";
import type { BetSlipPick } from "../../slip/picks";
import type { FeaturedLineup } from "../featuredLineups";
import { PlayersIconsGroup } from "../PlayersIconsGroup";

const SIZE = 48;

type Props = {
  playerIconsDetails: readonly Pick<BetSlipPick, "player" | "projection">[];
  prebuiltLineup: Pick<FeaturedLineup, "title" | "description" | "headerImage">;
};

export function HeaderCard({ playerIconsDetails, prebuiltLineup: { title, description, headerImage } }: Props) {
  const projections = playerIconsDetails.map(({ projection }) => projection);
  return (
    <Row gap="s12" padding="s16">
      {headerImage ? (
        <Box style={styles.image}>
          <Picture source={headerImage} width={SIZE} height={SIZE} />
        </Box>
      ) : (
        <PlayersIconsGroup
          playerIconsDetails={playerIconsDetails}
          hasBoostedProjections={getNonRegularProjections(projections).hasBoostedProjections}
          scaleStyle={styles.smaller}
          containerDimensions={{ width: SIZE, height: SIZE }}
        />
      )}
      <Box flex={1}>
        <Text variant="titleMedium" role="heading">
          {title}
        </Text>
        {description ? <ExpandableText text={description} linesToTruncate={2} /> : null}
      </Box>
    </Row>
  );
}

const styles = StyleSheet.create({
  image: { width: SIZE, height: SIZE, borderRadius: SIZE / 2, overflow: "hidden" },
  smaller: { transform: [{ scale: 0.75 }], transformOrigin: "top left" },
});
