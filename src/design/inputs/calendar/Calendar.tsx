import { type ReactNode, useEffectEvent, useMemo } from "react";
import { PanResponder, Platform, Pressable, StyleSheet, View, type ViewStyle } from "react-native";
import { SmallChevronRightIcon } from "../../icons/chevronIcons";
import { selectedState } from "../../primitives/selectedState";
import { Text } from "../../primitives/Text";
import { Touchable } from "../../primitives/Touchable";
import { common } from "../../tokens/common";
import { designSystem } from "../../tokens/designSystem";
import {
  type CalendarDay,
  convertDateToDateData,
  type DayMark,
  dayTitle,
  formatDateToISO,
  type MarkedDays,
  monthTitle,
  moveMonths,
  weekdayName,
  weeksOfMonth,
} from "../calendarDays";

const { gray1, gray4, gray5, gray6 } = designSystem.colors;

export type CalendarProps = {
  /** A date in the shown month, in UTC. */
  current: Date;
  onMonthChange: (current: Date) => void;
  /** The last day that can be pressed, as its `dateString`. */
  maxDate: string;
  markedDates: MarkedDays;
  onDayPress: (day: CalendarDay) => void;
  /** Replaces the month's name and arrows. */
  customHeader?: ReactNode;
};

/** Detects horizontal swipes by finger and mouse. */
function useSwipe(onSwipe: (direction: 1 | -1) => void) {
  const swipe = useEffectEvent(onSwipe);
  return useMemo(
    () =>
      PanResponder.create({
        onMoveShouldSetPanResponder: (_, { dx, dy }) => Math.abs(dx) > 15 && Math.abs(dx) > 2 * Math.abs(dy),
        onPanResponderRelease: (_, { dx }) => swipe(dx < 0 ? 1 : -1),
      }).panHandlers,
    [],
  );
}

type ArrowProps = { leadsTo: Date; isBack?: boolean; onPress: (month: Date) => void };

const Arrow = ({ leadsTo, isBack = false, onPress }: ArrowProps) => (
  <Touchable
    role="button"
    aria-label={monthTitle(leadsTo)}
    hitSlop={8}
    style={styles.arrow}
    onPress={() => onPress(leadsTo)}
  >
    <SmallChevronRightIcon fill={gray1} style={isBack && common.rotate180} />
  </Touchable>
);

type DayProps = { /** In UTC. */ date: Date; isEnabled: boolean; mark?: DayMark; onPress: CalendarProps["onDayPress"] };

const Day = ({ date, isEnabled, mark, onPress }: DayProps) => (
  <Pressable
    role="button"
    aria-label={dayTitle(date)}
    {...selectedState(Boolean(mark))}
    disabled={!isEnabled}
    onPress={() => {
      // The same day in the device's time zone, which `convertDateToDateData` expects.
      const localDate = new Date(date.getUTCFullYear(), date.getUTCMonth(), date.getUTCDate());
      onPress(convertDateToDateData(localDate));
    }}
    style={[
      styles.day,
      mark && { backgroundColor: mark.color },
      mark?.startingDay && styles.starting,
      mark?.endingDay && styles.ending,
    ]}
  >
    <Text style={[common.pointerEventsNone, { color: mark?.textColor ?? (isEnabled ? gray1 : gray4) }]}>
      {date.getUTCDate()}
    </Text>
  </Pressable>
);

/** Shows a month as six weeks. Days of the neighbouring months fill the rows, but can't be pressed. */
export function Calendar({ current, onMonthChange, maxDate, markedDates, onDayPress, customHeader }: CalendarProps) {
  const swipeHandlers = useSwipe((direction) => onMonthChange(moveMonths(current, direction)));
  const weeks = weeksOfMonth(current);
  return (
    <View {...swipeHandlers} style={styles.calendar}>
      {customHeader ?? (
        <View style={styles.header}>
          <Arrow isBack leadsTo={moveMonths(current, -1)} onPress={onMonthChange} />
          <Text variant="titleMedium" aria-live="polite">
            {monthTitle(current)}
          </Text>
          <Arrow leadsTo={moveMonths(current, 1)} onPress={onMonthChange} />
        </View>
      )}
      <View style={common.row}>
        {weeks[0].map((date) => (
          <Text key={date.getTime()} variant="labelMedium" color="gray2" textAlign="center" style={common.flex}>
            {weekdayName(date)}
          </Text>
        ))}
      </View>
      {weeks.map((week) => (
        <View key={week[0].getTime()} style={common.row}>
          {week.map((date) => {
            const dateString = formatDateToISO(date);
            const isEnabled = date.getUTCMonth() === current.getUTCMonth() && dateString <= maxDate;
            return (
              <Day
                key={dateString}
                date={date}
                isEnabled={isEnabled}
                mark={markedDates[dateString]}
                onPress={onDayPress}
              />
            );
          })}
        </View>
      ))}
    </View>
  );
}

// Keeps the browser from handling horizontal swipes and from selecting text.
const swipeStyle = Platform.select({ web: { touchAction: "pan-y", userSelect: "none" } as ViewStyle, default: {} });

const styles = StyleSheet.create({
  calendar: { ...swipeStyle, gap: 8, backgroundColor: gray6 },
  header: { ...common.spaceBetweenRow, paddingVertical: 4 },
  arrow: {
    ...common.alignCenter,
    ...common.justifyCenter,
    width: 32,
    height: 32,
    borderRadius: 5,
    backgroundColor: gray5,
  },
  day: { ...common.flex, ...common.alignCenter, ...common.justifyCenter, height: 36 },
  starting: { borderTopLeftRadius: 18, borderBottomLeftRadius: 18 },
  ending: { borderTopRightRadius: 18, borderBottomRightRadius: 18 },
});
