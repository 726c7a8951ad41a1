import { StyleSheet, View } from "react-native";
import { InfoOutlineIcon } from "../../design/icons/infoIcons";
import { VoidedMark } from "../../design/icons/voidedIcons";
import { Box, Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { useAlerts } from "../../design/sheets/useAlerts";
import { common } from "../../design/tokens/common";
import { designSystem } from "../../design/tokens/designSystem";
import { useTranslation } from "../../foundation/texts/texts";
import type { LegPosition } from "../betCards/BetListItem";
import { type BetLeg, getMarketNameParams, getOptionNameParams } from "../betCards/cardTexts";
import type { PlacedBetEvent } from "../betslip/placedBets";
import { MarketName, OptionName } from "../markets/NameTexts";
import { BetSelectionIcon, type BetSelectionVariant, betSelectionItemStyle } from "./BetSelectionIcon";

const { gray2, white } = designSystem.colors;

const VoidedBadge = () => (
  <Box width={72} height={72} borderRadius="r40" backgroundColor="gray5" alignItems="center" justifyContent="center">
    <VoidedMark width={36} height={36} fill={white} />
  </Box>
);

/** Says that a leg is voided. A press explains why. */
export function BetSelectionVoidedInfo({ isVoidedByCashout }: { isVoidedByCashout: boolean }) {
  const { t } = useTranslation("bets");
  const { showInfoSheet } = useAlerts();
  const explain = () =>
    showInfoSheet({
      icon: <VoidedBadge />,
      title: t("voided_leg"),
      description: t(isVoidedByCashout ? "cashed_out_desc" : "voided_leg_desc"),
      buttonLabel: t("got_it"),
    });
  return (
    <Row alignItems="center" gap="s4">
      <Text variant="bodySmall" color="gray2">
        {t(isVoidedByCashout ? "voided_cashout_leg" : "voided_leg")}
      </Text>
      <Touchable role="button" aria-label={t("voided_leg")} hitSlop={12} onPress={explain}>
        <InfoOutlineIcon width={14} height={14} color={gray2} />
      </Touchable>
    </Row>
  );
}

type BetSelectionItemProps = BetLeg & LegPosition & { isCashedOut: boolean; variant: BetSelectionVariant };

/** One leg of a placed bet, with its part of the line that connects all legs. */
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
  // Selections that were undecided when the bet was cashed out never get a result.
  const isVoidedByCashout = isCashedOut && !selection.result;
  const isVoided = isVoidedByCashout || selection.result === "CANCELLED" || selection.result === "PUSHED";
  const textDecorationLine = isVoided ? "line-through" : "none";
  return (
    <>
      <Row>
        <Box
          alignItems="center"
          marginLeft={measures.iconColumnLeft}
          marginRight="s16"
          paddingTop={isFirstLeg ? "s4" : "s0"}
        >
          <View
            style={[
              styles.line,
              styles.roundedBottom,
              isFirstLeg && styles.roundedTop,
              { height: measures.lineAboveIcon },
            ]}
          />
          <Box marginVertical="s4">
            <BetSelectionIcon result={isVoidedByCashout ? "CASHEDOUT" : selection.result} variant={variant} />
          </Box>
          {isLastLeg && isLastEvent ? null : <View style={[styles.line, styles.roundedTop, common.grow]} />}
        </Box>
        <Box flex={1} paddingTop={isFirstLeg ? measures.firstTextTop : measures.textTop}>
          {variant === "l" && isVoided ? <BetSelectionVoidedInfo isVoidedByCashout={isVoidedByCashout} /> : null}
          <OptionName
            {...getOptionNameParams(leg)}
            variant={variant === "l" ? "titleMedium" : "titleSmall"}
            color={isVoided ? "gray2" : "gray1"}
            textDecorationLine={textDecorationLine}
            testID="betCardSelectionName"
          />
          <MarketName
            {...getMarketNameParams(leg)}
            variant="bodySmall"
            color="gray2"
            textDecorationLine={textDecorationLine}
            testID="betCardMarketName"
          />
        </Box>
      </Row>
      {isLastLeg && !isLastEvent ? (
        <View
          style={[
            styles.line,
            styles.roundedBottom,
            styles.connector,
            { height: measures.connectorHeight, marginLeft: measures.connectorLeft },
          ]}
        />
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  line: { width: 2, backgroundColor: designSystem.colors.gray6 },
  roundedTop: { borderTopLeftRadius: 1, borderTopRightRadius: 1 },
  roundedBottom: { borderBottomLeftRadius: 1, borderBottomRightRadius: 1 },
  connector: { marginBottom: 4 },
});

type Props = { event: PlacedBetEvent; isLastEvent: boolean; isCashedOut: boolean; variant: BetSelectionVariant };

/** A placed bet's legs in one event. */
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
