import { useIsFocused } from "@react-navigation/native";
import { type PropsWithChildren, useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useIsUnderSheet } from "../../../design/sheets/useIsUnderSheet";

/** In milliseconds. Whoever presses so soon has meant what was there before. */
const PAUSE = 400;

/** For a button that costs money: takes no finger until it has stood there, ready and in front, for a moment. */
export function HeldBack({ isReady, children }: PropsWithChildren<{ isReady: boolean }>) {
  const isUnderSheet = useIsUnderSheet();
  const canBePressed = useIsFocused() && !isUnderSheet && isReady;
  const [isHeldBack, setIsHeldBack] = useState(true);
  useEffect(() => {
    if (!canBePressed) return setIsHeldBack(true);
    const timer = setTimeout(setIsHeldBack, PAUSE, false);
    return () => clearTimeout(timer);
  }, [canBePressed]);
  return (
    <View>
      {children}
      {/* A second press on what was there before, as on "Add entry amount", would place the entry. */}
      {isHeldBack ? <View collapsable={false} style={styles.cover} /> : null}
    </View>
  );
}

// The button has a place of its own in the order.
const styles = StyleSheet.create({ cover: { ...StyleSheet.absoluteFill, zIndex: 2 } });
