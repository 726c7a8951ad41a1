import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { PadlockIcon } from "../../design/icons/PadlockIcon";
import { disabledFocusable } from "../../design/primitives/disabledFocusable";
import { useDeliberatePress } from "../../design/primitives/presses";
import { selectedState } from "../../design/primitives/selectedState";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { common } from "../../design/tokens/common";
import { type ColorName, designSystem } from "../../design/tokens/designSystem";
import { useTranslation } from "../../foundation/texts/texts";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { isOptionSuspended } from "../betslip/calculations";
import { useProducerStatus } from "../betslip/hooks";
import { toSelectionInput, useSelectionActions } from "../betslip/useSelectionActions";
import { useMarketCacheStore } from "../markets/marketCache";
import {
  isPublished,
  useIsMarketPublished,
  useOptionMove,
  useOptionOdds,
  useOptionStatus,
} from "../markets/marketSelectors";
import { formatOdds, useOddsFormat } from "../markets/odds";
import type { SbkMarket, SbkOption } from "../markets/records";
import { ButtonName } from "./ButtonName";

export const OPTION_HEIGHT = 56;

type OddsProps = {
  option: SbkOption;
  format: ReturnType<typeof useOddsFormat>;
  isSelected: boolean;
  isSuspended: boolean;
};

/** The only part of the button that rerenders after a price change. */
function Odds({ option, format, isSelected, isSuspended }: OddsProps) {
  const text = formatOdds(format, useOptionOdds(option.id) || option.odds);
  const move = useOptionMove(option.id);
  const color = isSelected ? "gray8" : "gray2";
  return (
    <>
      <Text
        testID={`odds-${option.id}`}
        variant="titleSmall"
        color={move ? moveColors[move] : color}
        style={isSuspended && common.visuallyHidden}
      >
        {text}
      </Text>
      {move && !isSuspended ? <View testID={`price-${move}`} style={[styles.corner, corners[move]]} /> : null}
    </>
  );
}

/** Describes the option for the slip, with its live price and state. */
function getSelection({ option, market, event }: Pick<Props, "option" | "market" | "event">) {
  const cache = useMarketCacheStore.getState();
  const live = cache.options.get(option.id);
  return toSelectionInput({
    option: { ...option, status: live?.status ?? option.status },
    market: { ...market, published: isPublished(market, cache) },
    odds: live?.odds || option.odds,
    event,
  });
}

type Props = {
  option: SbkOption;
  market: SbkMarket;
  event: SbkEvent;
  /** The background while the option isn't selected. */
  optionColor?: ColorName;
  /** Called after a press that adds the option, even if the slip rejects it. */
  onSelectionAdded?: () => void;
  testID?: string;
};

/** Adds an option to the bet slip at the price that the user saw, or removes it. */
export const OptionButton = memo(function OptionButton(props: Props) {
  const { option, market, event, optionColor = "gray6", onSelectionAdded, testID = "" } = props;
  const { t } = useTranslation("bets");
  const { addSelection, removeSelection, isSelected: useIsSelected } = useSelectionActions();
  const isOnSlip = useIsSelected(option.id);
  const format = useOddsFormat();
  const status = useOptionStatus(option.id) ?? option.status;
  const isSuspended = isOptionSuspended(status, useProducerStatus(), useIsMarketPublished(market));
  // A press is ignored if `contentKey` changes under the finger. The key leaves out the price: if only that changes, the option is added
  // at the price that the user saw.
  const press = useDeliberatePress({
    contentKey: `${option.id} ${isSuspended}`,
    readContent: () => getSelection(props),
    handlePress: (selection) => {
      if (isOnSlip) return removeSelection(option.id);
      addSelection(selection.option, selection.market, selection.event);
      onSelectionAdded?.();
    },
  });
  const isHighlighted = isOnSlip && !isSuspended;

  return (
    <Touchable
      {...press}
      {...selectedState(isHighlighted)}
      role="button"
      {...disabledFocusable(isSuspended)}
      testID={`${option.description}-${testID}`}
      style={[styles.button, { backgroundColor: designSystem.colors[isHighlighted ? "white" : optionColor] }]}
    >
      <ButtonName
        testID={`optionName-${testID}`}
        variant="bodySmall"
        numberOfLines={1}
        color={isHighlighted ? "gray8" : "gray1"}
        style={isSuspended && common.visuallyHidden}
        optionType={option.option_type}
        marketType={market.market_type}
        homeTeam={event.home_team}
        awayTeam={event.away_team}
        fallback={option.description}
        sportName={event.sport.name}
        player={market.player}
        marketFallback={market.description}
      />
      <Odds option={option} format={format} isSelected={isHighlighted} isSuspended={isSuspended} />
      {isSuspended ? (
        <>
          <PadlockIcon />
          <Text variant="bodySmall" color="gray4">
            {t("suspended")}
          </Text>
        </>
      ) : null}
    </Touchable>
  );
});

const moveColors = { up: "green", down: "red" } as const;

// Style sheets instead of themed props, because lists render hundreds of buttons while scrolling.
const { colors } = designSystem;
const styles = StyleSheet.create({
  button: {
    flex: 1,
    minHeight: OPTION_HEIGHT,
    maxHeight: OPTION_HEIGHT,
    borderRadius: 8,
    overflow: "hidden",
    alignItems: "center",
    justifyContent: "center",
  },
  /** A rotated square of which only a triangle is visible in the button's corner. */
  corner: {
    ...common.pointerEventsNone, // or a browser sends no click if the mark vanishes while it is pressed
    position: "absolute",
    right: -14,
    width: 28,
    height: 28,
    transform: [{ rotate: "45deg" }],
  },
});
const corners = StyleSheet.create({
  up: { top: -14, backgroundColor: colors.green },
  down: { bottom: -14, backgroundColor: colors.red },
});
