import { Platform, StyleSheet, type ViewStyle } from "react-native";
import { highContrastOutline } from "../../device/platform/highContrastOutline";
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
const separatorBorder = Platform.select<ViewStyle>({
  web: { borderBottomWidth: SEPARATOR_HEIGHT, borderBottomColor: colors.gray7 },
  default: {},
});

// Reserves the width of the scroll bar on both sides. With one side only, the scrolling content wouldn't be aligned
// with what is fixed below it.
const evenScrollbarGutter = Platform.select<ViewStyle>({
  web: { scrollbarGutter: "stable both-edges" } as ViewStyle,
  default: {},
});

/** Small styles for use in lists of styles: `style={[common.row, common.alignCenter]}`. */
export const common = StyleSheet.create({
  /** Hides text that is only for screen readers. */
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
  highContrastOutline,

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
  evenScrollbarGutter,
  grow: { flexGrow: 1 },
  noGrow: { flexGrow: 0 },
  noShrink: { flexShrink: 0 },
  flex: { flex: 1 },

  backgroundColorTransparent: { backgroundColor: colors.transparent },
  backgroundColorDarkMask: { backgroundColor: "rgba(0, 0, 0, 0.5)" },
  rotate180: { transform: [{ rotate: "180deg" }] },
  noOverflow: { overflow: "hidden" },
  separator: { backgroundColor: colors.gray7, height: SEPARATOR_HEIGHT, ...separatorBorder },
  marginLeftAuto: { marginLeft: "auto" },
  pointerEventsNone: { pointerEvents: "none" },
  pointerEventsBoxNone: { pointerEvents: "box-none" },
  shadow,
});

/** Styles with units that only browsers support. */
export const commonWeb = StyleSheet.create({
  height100vh: { height: "100vh" as ViewStyle["height"], minHeight: "100%" },
});
