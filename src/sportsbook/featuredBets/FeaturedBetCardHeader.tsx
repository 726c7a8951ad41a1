import { StyleSheet } from "react-native";
import { Accordion } from "../../design/disclosure/Accordion";
import { ExpandableText } from "../../design/disclosure/ExpandableText";
import { useRememberedOpen } from "../../design/disclosure/rowMemory";
import { Box, Row } from "../../design/primitives/Box";
import { Picture } from "../../design/primitives/Picture";
import { Text } from "../../design/primitives/Text";
import { designSystem, SEPARATOR_HEIGHT } from "../../design/tokens/designSystem";
import type { FeaturedBet } from "./featuredBets";

type CardHeader = {
  title: string;
  subHeading?: string;
  /** The address of a round picture. If it is empty, a grey disc is shown. */
  image?: string;
  /** A text that opens and closes below the title. */
  description?: string;
};

/** Chooses the texts to show, because a bet may lack its name, presenter, description or picture. */
export function deriveHeaderInfoFromBet({ featured_bet_details: details }: FeaturedBet): CardHeader {
  const { bet_name, display_name, description, header_image: image } = details;
  // Without a description, the picture isn't shown either.
  if (!description) return { title: bet_name, subHeading: display_name || undefined };
  if (bet_name && display_name) return { title: bet_name, subHeading: display_name, image, description };
  // With only one name, the description takes the place of the second.
  return { title: display_name || bet_name, subHeading: description, image };
}

const PICTURE_SIZE = 44;

const MediaImgUI = ({ mediaImgUrl }: { mediaImgUrl: string }) => (
  <Box width={PICTURE_SIZE} height={PICTURE_SIZE} borderRadius="r36" overflow="hidden" backgroundColor="gray5">
    {mediaImgUrl ? <Picture source={mediaImgUrl} width={PICTURE_SIZE} height={PICTURE_SIZE} /> : null}
  </Box>
);

const Heading = ({ title, subHeading, image }: CardHeader) => (
  <Row gap="s16">
    {image === undefined ? null : <MediaImgUI mediaImgUrl={image} />}
    <Box flex={1}>
      <Text variant="titleLarge" role="heading" numberOfLines={1}>
        {title}
      </Text>
      {subHeading ? <ExpandableText text={subHeading} linesToTruncate={2} /> : null}
    </Box>
  </Row>
);

export function FeaturedBetCardHeader({ cardHeader }: { cardHeader: CardHeader }) {
  const { title, description } = cardHeader;
  const [isOpen, setIsOpen] = useRememberedOpen("description");
  if (!description) return <Heading {...cardHeader} />;
  return (
    <Accordion
      aria-label={title}
      header={<Heading {...cardHeader} />}
      content={
        <Text variant="bodySmall" color="gray2" flex={1}>
          {description}
        </Text>
      }
      isExpandedExplicit={isOpen}
      setIsExpandedExplicit={setIsOpen}
      accordionStyle={isOpen && styles.underlined}
      headerStyle={styles.header}
      contentStyle={styles.content}
    />
  );
}

const styles = StyleSheet.create({
  underlined: { borderBottomWidth: SEPARATOR_HEIGHT, borderBottomColor: designSystem.colors.divider },
  header: { alignItems: "flex-start", paddingVertical: 0 },
  content: { paddingTop: 12, paddingBottom: 16 },
});
