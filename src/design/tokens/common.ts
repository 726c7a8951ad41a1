import { Platform, StyleSheet, type ViewStyle } from "react-native";
import { designSystem, SEPARATOR_HEIGHT } from "./designSystem";

const { colors, zIndex } = designSystem;

const shadow = Platform.select<ViewStyle>({
  web: { boxShadow: "2px -2px 32px rgba(0, 0, 0, 0.25)" },
  default: {
    shadowColor: "rgba(0, 0, 0, 1)",
    shadowOffset: { width: 2, height: -2 },
    shadowOpacity: 0.25,
    shadowRadius: 32,
    elevation: 16,
  },
});

// Browsers may round the height of a hairline down to nothing, but never the width of a border.
const separator = Platform.select<ViewStyle>({
  web: { borderBottomWidth: SEPARATOR_HEIGHT, borderBottomColor: colors.gray7 },
  default: {},
});

// A scroll bar on one side only would shift scrolling content against what is fixed below it.
const evenSides = Platform.select<ViewStyle>({
  web: { scrollbarGutter: "stable both-edges" } as ViewStyle,
  default: {},
});

/** Style fragments that components combine in lists. */
export const common = StyleSheet.create({
  /** For text that only screen readers should reach. */
  visuallyHidden: { position: "absolute", width: 1, height: 1, overflow: "hidden" },

  row: { flexDirection: "row" },
  column: { flexDirection: "column" },
  spaceBetweenRow: { flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
  wrap: { flexWrap: "wrap" },

  justifyCenter: { justifyContent: "center" },
  justifySpaceBetween: { justifyContent: "space-between" },
  justifySpaceAround: { justifyContent: "space-around" },
  justifyEvenly: { justifyContent: "space-evenly" },
  justifyStart: { justifyContent: "flex-start" },
  justifyEnd: { justifyContent: "flex-end" },

  alignStart: { alignItems: "flex-start" },
  alignEnd: { alignItems: "flex-end" },
  alignCenter: { alignItems: "center" },
  selfCenter: { alignSelf: "center" },

  borderCurve: { borderCurve: "continuous" },

  full: { width: "100%" },
  halfWidth: { width: "50%" },
  /** Keeps text and forms as narrow as a sheet in wide windows. */
  narrow: { width: "100%", maxWidth: 600, alignSelf: "center" },
  width75: { width: "75%" },
  fullHeight: { height: "100%" },
  hairlineHeight: { height: SEPARATOR_HEIGHT },

  absolute: { position: "absolute" },
  relative: { position: "relative" },
  zIndexNegative2: { zIndex: zIndex.zIndexNegative2 },
  zIndexNegative1: { zIndex: zIndex.zIndexNegative1 },
  zIndex0: { zIndex: zIndex.zIndex0 },
  zIndex1: { zIndex: zIndex.zIndex1 },
  zIndex2: { zIndex: zIndex.zIndex2 },
  zIndex3: { zIndex: zIndex.zIndex3 },
  zIndex4: { zIndex: zIndex.zIndex4 },

  padding: { padding: 16 },
  paddingHorizontal: { paddingHorizontal: 16 },
  paddingVertical: { paddingVertical: 24 },
  noPadding: { padding: 0 },

  noOpacity: { opacity: 0 },
  evenSides,
  grow: { flexGrow: 1 },
  noGrow: { flexGrow: 0 },
  noShrink: { flexShrink: 0 },
  flex: { flex: 1 },

  backgroundColorTransparent: { backgroundColor: colors.transparent },
  backgroundColorDarkMask: { backgroundColor: "rgba(0, 0, 0, 0.5)" },
  rotate180: { transform: [{ rotate: "180deg" }] },
  noOverflow: { overflow: "hidden" },
  separator: { backgroundColor: colors.gray7, height: SEPARATOR_HEIGHT, ...separator },
  marginLeftAuto: { marginLeft: "auto" },
  pointerEventsNone: { pointerEvents: "none" },
  pointerEventsBoxNone: { pointerEvents: "box-none" },
  shadow,
});

/** Fragments with units that only a browser knows. */
export const commonWeb = StyleSheet.create({
  height100vh: { height: "100vh" as ViewStyle["height"], minHeight: "100%" },
});
