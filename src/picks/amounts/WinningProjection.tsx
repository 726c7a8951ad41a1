import { memo } from "react";
import { Box, Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { LineSeparator } from "../../design/screen/LineSeparator";
import { toLocaleCurrency } from "../../foundation/money/money";

/** The keys of the placeholder's dollar signs. */
const signs = ["first", "second", "third", "fourth"];

/** The placeholder for unknown winnings. More filled signs stand for higher winnings. */
const DollarSigns = ({ filling = signs.length }: { filling?: number }) => (
  <Row aria-hidden>
    {signs.map((sign, index) => (
      <Text key={sign} variant="titleSmall" color={index < filling ? "gray1" : "gray4"}>
        $
      </Text>
    ))}
  </Row>
);

type Props = {
  description: string;
  multiplier?: number | null;
  /** Shown after the multiplier, which is struck through. */
  boostedMultiplier?: number | null;
  winning?: number | null;
  displayMode: "sheet" | "gameCard";
  /** How many dollar signs of the placeholder are filled. */
  placeholderFilling?: number;
  showSeparator?: boolean;
};

/** One row of a payout table: the condition, its multiplier, and the winnings for the amount. */
export const WinningProjection = memo(function WinningProjection({
  description,
  multiplier,
  boostedMultiplier,
  winning,
  displayMode,
  placeholderFilling,
  showSeparator = false,
}: Props) {
  const isSheet = displayMode === "sheet";
  const isBoosted = !!boostedMultiplier;
  return (
    <>
      <Row alignItems="center" justifyContent="space-between" paddingVertical={isSheet ? "s12" : "s4"}>
        <Row alignItems="center" gap="s8" flexShrink={1}>
          <Text variant="bodySmall" flexShrink={1}>
            {description}
          </Text>
          {multiplier || isBoosted ? (
            <Row gap="s4" paddingHorizontal="s6" borderRadius="r6" backgroundColor="gray5">
              {multiplier ? (
                <Text
                  variant="labelLarge"
                  color={isBoosted ? "gray2" : "gray1"}
                  textDecorationLine={isBoosted ? "line-through" : "none"}
                  aria-hidden={isBoosted}
                >{`${multiplier}x`}</Text>
              ) : null}
              {isBoosted ? <Text variant="labelLarge" color="boosted">{`${boostedMultiplier}x`}</Text> : null}
            </Row>
          ) : null}
        </Row>
        {winning && winning > 0 ? (
          <Text variant="titleSmall" color="white">
            {toLocaleCurrency(winning, /* dropZeroCents */ false)}
          </Text>
        ) : isSheet ? (
          <Text variant="titleSmall" color="gray2">
            $--
          </Text>
        ) : (
          <DollarSigns filling={placeholderFilling} />
        )}
      </Row>
      {showSeparator ? (
        <Box>
          <LineSeparator />
        </Box>
      ) : null}
    </>
  );
});
