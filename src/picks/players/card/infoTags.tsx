import type { ReactElement } from "react";
import { Row } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { type ColorName, designSystem, withOpacity } from "../../../design/tokens/designSystem";
import type { Projection } from "../../events/events";
import { getDiscountLabel } from "../../slip/pickLabels";
import { BoostedIcon, SpecialDiscountIcon, SpecialIncreaseIcon, type TypeIconProps } from "../icons/typeIcons";

type InfoTag = { text: string; color: ColorName; Icon: (props: TypeIconProps) => ReactElement };

/** What is special about a player's lines: each special one with its percentage, then whether there is a boost. */
export function getPlayerInfoTags(
  hasBoostedProjections: boolean,
  specials: readonly Pick<Projection, "nonRegularPercentage">[],
): InfoTag[] {
  const tags = specials.flatMap(({ nonRegularPercentage: percentage }): InfoTag[] => {
    if (!percentage) return [];
    const text = getDiscountLabel(percentage);
    return percentage > 0
      ? [{ text, color: "surge", Icon: SpecialIncreaseIcon }]
      : [{ text, color: "special", Icon: SpecialDiscountIcon }];
  });
  return hasBoostedProjections ? [...tags, { text: "Multiplier booster", color: "boosted", Icon: BoostedIcon }] : tags;
}

export function Tag({ text, color, Icon }: InfoTag) {
  const tint = designSystem.colors[color];
  return (
    <Row
      alignItems="center"
      columnGap="s4"
      paddingHorizontal="s8"
      paddingVertical="s4"
      borderRadius="r16"
      style={{ backgroundColor: withOpacity(tint, 0.1) }}
    >
      <Icon color={tint} />
      <Text variant="labelMedium" color={color}>
        {text}
      </Text>
    </Row>
  );
}
