/*
 * Draws a wallet's currencies as a row of radio buttons, with a highlight that slides to the
 * active one. The parent owns the choice: a press only reports the currency, and the highlight
 * moves once activeCurrency changes. The tabs measure themselves, and the highlight takes its size
 * and its distance from that. If asked to, the row also reports a currency with money when the
 * active one is empty.
 */
import { useEffect, useEffectEvent, useState } from "react";
import { Animated, Pressable, StyleSheet } from "react-native";
import { Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { type ColorName, designSystem } from "../../design/tokens/designSystem";
import { nativeDriverValue } from "../../device/platform/platform";
import type { Currency } from "../../foundation/graphql/enumerations";
import { toLocaleCurrency } from "../../foundation/money/money";
import { OpenDepositButton } from "../deposit/OpenDepositButton";

type Props = {
  /**
   * The order is that of the tabs, and decides which currency an automatic switch picks. Each
   * currency may occur only once, as it is the key.
   */
  currencies: readonly { currency: Currency; amount: number; title: string }[];
  activeCurrency: Currency;
  /**
   * Called by presses on a tab that isn't active, and by the automatic switch.
   */
  onCurrencyPress: (currency: Currency) => void;
  /** Switches from an empty currency to one that has money. */
  autoSwitchToNonZero?: boolean;
  disabled?: boolean;
  /** The colour of the highlight. */
  switchColor?: ColorName;
};

/**
 * Starts from wherever the value is now, so a change halfway continues smoothly. It returns
 * nothing, which lets effects return its result: React would take a returned value for a cleanup.
 */
const animate = (value: Animated.Value, toValue: number, duration: number) =>
  Animated.timing(value, { toValue, duration, useNativeDriver: nativeDriverValue }).start();

type Size = { width: number; height: number };

/**
 * Only opacity and transform are animated, as the native driver can't animate width or height.
 */
function Highlight({ size, color, position }: { size: Size; color: ColorName; position: Animated.Value }) {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => animate(opacity, 1, 300), [opacity]);
  const shape = { ...size, backgroundColor: designSystem.colors[color], borderRadius: size.height / 2 };
  // The position counts tabs, not pixels: with tabs 120 wide, index 1 is 120 to the right, and
  // halfway there 0.5 gives 60.
  const translateX = Animated.multiply(position, size.width);
  const style = [styles.highlight, shape, { opacity, transform: [{ translateX }] }];
  return <Animated.View testID="currencyHighlight" style={style} />;
}

function Tabs({
  currencies,
  activeCurrency,
  onCurrencyPress,
  autoSwitchToNonZero = false,
  disabled = false,
  switchColor = "gray5",
}: Props) {
  // If the active currency isn't listed this is -1, which puts the highlight one tab to the left,
  // where the row clips it.
  const index = currencies.findIndex(({ currency }) => currency === activeCurrency);
  // Starts at the active tab, so that nothing slides when the row first appears.
  const [position] = useState(() => new Animated.Value(index));
  // Zero until the first layout, and the highlight waits for that. One size serves for all tabs
  // because they share the width equally.
  const [size, setSize] = useState<Size>({ width: 0, height: 0 });
  useEffect(() => animate(position, index, 250), [position, index]);

  // False if the active currency isn't listed, so there is no automatic switch then.
  const isActiveCurrencyEmpty = currencies.some(({ currency, amount }) => currency === activeCurrency && amount <= 0);
  const currencyWithMoney = currencies.find(({ amount }) => amount > 0)?.currency;
  // With an active currency at 0 and another at 5, this is the other one. If all are empty it is
  // undefined, and nothing is switched.
  const replacement = autoSwitchToNonZero && isActiveCurrencyEmpty ? currencyWithMoney : undefined;
  // Calls the parent's latest callback without being a dependency, so a new function on each
  // render doesn't repeat the switch.
  const switchAutomatically = useEffectEvent(onCurrencyPress);
  useEffect(() => {
    if (replacement) switchAutomatically(replacement);
  }, [replacement]);

  return (
    <Row role="radiogroup" borderWidth={1} borderColor="gray5" borderRadius="r96" overflow="hidden">
      {size.width > 0 && size.height > 0 ? <Highlight size={size} color={switchColor} position={position} /> : null}
      {currencies.map(({ currency, amount, title }) => (
        <Pressable
          key={currency}
          role="radio"
          aria-checked={currency === activeCurrency}
          disabled={disabled || amount <= 0}
          onPress={() => currency !== activeCurrency && onCurrencyPress(currency)}
          onLayout={({ nativeEvent: { layout } }) => setSize({ width: layout.width, height: layout.height })}
          style={styles.tab}
        >
          <Text variant="titleSmall">{toLocaleCurrency(amount)}</Text>
          <Text variant="labelMedium" fontWeight="400" color="gray2">
            {title}
          </Text>
        </Pressable>
      ))}
    </Row>
  );
}

/** Lets the user choose which currency of a wallet to play with. Can offer a deposit instead when there is no money. */
export const CurrencySwitcher = ({ showDepositButton, ...tabs }: Props & { showDepositButton?: boolean }) =>
  showDepositButton ? <OpenDepositButton /> : <Tabs {...tabs} />;

/**
 * The highlight is taken out of the layout, so that it uses none of the tabs' width. It is drawn
 * before them and lies beneath their text.
 */
const styles = StyleSheet.create({
  highlight: { position: "absolute", top: 0, left: 0 },
  tab: { flex: 1, alignItems: "center", paddingVertical: 6 },
});
