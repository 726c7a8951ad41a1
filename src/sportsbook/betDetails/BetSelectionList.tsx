import { StyleSheet, View } from "react-native";
import { Box, Row } from "../../design/primitives/Box";
import { common } from "../../design/tokens/common";
import { designSystem } from "../../design/tokens/designSystem";
import type { LegPlace } from "../betCards/legPlace";
import { marketNameOf, optionNameOf, type PlacedLeg } from "../betCards/placedNames";
import type { PlacedBetEvent } from "../betslip/placedBets";
import { MarketName } from "../markets/MarketName";
import { OptionName } from "../markets/OptionName";
import { BetSelectionIcon } from "./legs/BetSelectionIcon";
import { BetSelectionVoidedInfo } from "./legs/BetSelectionVoidedInfo";
import { type BetSelectionVariant, betSelectionItemStyle } from "./legs/betSelectionItemStyle";

type BetSelectionItemProps = PlacedLeg & LegPlace & { isCashedOut: boolean; variant: BetSelectionVariant };

/** One leg of a placed bet, on the line that joins them all. */
export function BetSelectionItem({
  isCashedOut,
  isLastEvent,
  isFirstLeg,
  isLastLeg,
  variant,
  ...leg
}: BetSelectionItemProps) {
  const measures = betSelectionItemStyle[variant];
  const { selection } = leg;
  const isVoidedByCashout = isCashedOut && !selection.result;
  const isStruck = isVoidedByCashout || selection.result === "CANCELLED" || selection.result === "PUSHED";
  const textDecorationLine = isStruck ? "line-through" : "none";
  return (
    <>
      <Row>
        <Box alignItems="center" marginLeft={measures.railLeft} marginRight="s16" paddingTop={isFirstLeg ? "s4" : "s0"}>
          <View
            style={[styles.rail, styles.endsBelow, isFirstLeg && styles.endsAbove, { height: measures.stubHeight }]}
          />
          <Box marginVertical="s4">
            <BetSelectionIcon result={isVoidedByCashout ? "CASHEDOUT" : selection.result} variant={variant} />
          </Box>
          {isLastLeg && isLastEvent ? null : <View style={[styles.rail, styles.endsAbove, common.grow]} />}
        </Box>
        <Box flex={1} paddingTop={isFirstLeg ? measures.textTopOfFirst : measures.textTop}>
          {variant === "l" && isStruck ? <BetSelectionVoidedInfo isVoidedByCashout={isVoidedByCashout} /> : null}
          <OptionName
            {...optionNameOf(leg)}
            variant={variant === "l" ? "titleMedium" : "titleSmall"}
            color={isStruck ? "gray4" : "gray1"}
            textDecorationLine={textDecorationLine}
            testID="betCardSelectionName"
          />
          <MarketName
            {...marketNameOf(leg)}
            appendTeamName={!selection.market.is_micro_market}
            variant="bodySmall"
            color={isStruck ? "gray4" : "gray2"}
            textDecorationLine={textDecorationLine}
            testID="betCardMarketName"
          />
        </Box>
      </Row>
      {isLastLeg && !isLastEvent ? (
        <View
          style={[
            styles.rail,
            styles.endsBelow,
            styles.connector,
            { height: measures.connectorHeight, marginLeft: measures.connectorLeft },
          ]}
        />
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  rail: { width: 2, backgroundColor: designSystem.colors.gray6 },
  endsAbove: { borderTopLeftRadius: 1, borderTopRightRadius: 1 },
  endsBelow: { borderBottomLeftRadius: 1, borderBottomRightRadius: 1 },
  connector: { marginBottom: 4 },
});

type Props = { event: PlacedBetEvent; isLastEvent: boolean; isCashedOut: boolean; variant: BetSelectionVariant };

/** The legs that a placed bet has in one event. */
export const BetSelectionList = ({ event, ...props }: Props) => (
  <Box>
    {event.selections.map((selection, index) => (
      <BetSelectionItem
        {...props}
        key={selection.id}
        event={event}
        selection={selection}
        isFirstLeg={index === 0}
        isLastLeg={index === event.selections.length - 1}
      />
    ))}
  </Box>
);
