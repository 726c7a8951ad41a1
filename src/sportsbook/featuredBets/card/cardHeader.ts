import type { FeaturedBet } from "../featuredBets";

export type CardHeader = {
  title: string;
  subHeading?: string;
  /** The address of a round picture. Where it is empty, a grey plate stands for it. */
  image?: string;
  /** A text to be opened. */
  description?: string;
};

/** A bet has a name, someone who presents it, a description and a picture, or only some of them. */
export function deriveHeaderInfoFromBet({ featured_bet_details: details }: FeaturedBet): CardHeader {
  const { bet_name, display_name, description, header_image: image } = details;
  if (!description) return { title: bet_name, subHeading: display_name || undefined };
  if (bet_name && display_name) return { title: bet_name, subHeading: display_name, image, description };
  return { title: display_name || bet_name, subHeading: description, image };
}
