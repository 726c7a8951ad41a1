import type { ComponentType } from "react";
import { useWindowDimensions, View, type ViewProps, type ViewStyle } from "react-native";
import { isWeb, MAX_WEB_WIDTH } from "../../device/platform/platform";
import { Box, type BoxProps } from "../primitives/Box";
import { common } from "../tokens/common";

/** The room that a browser's scroll bar takes. */
const SCROLLBAR_WIDTH = isWeb ? 16 : 0;

export const webMaxWidthStyle: ViewStyle = isWeb ? { maxWidth: MAX_WEB_WIDTH, width: "100%" } : {};

/** For a list of cards in columns. */
export const webListContentContainerStyle: ViewStyle = isWeb
  ? { ...webMaxWidthStyle, flexGrow: 1, alignSelf: "center" }
  : {};

/**
 * For a list of rows, as `common.narrow` is for others. It centres the whole content: recycling lists place their cells
 * themselves, and lose them when each is centred.
 */
export const narrowListStyle: ViewStyle = isWeb ? { ...common.narrow, flexGrow: 1 } : {};

const NarrowCell = ({ style, ...cell }: ViewProps) => <View {...cell} style={[common.narrow, style]} />;

/** The cell of such a list. Phones' lists use their own. */
export const NarrowCellRenderer: ComponentType<ViewProps> | undefined = isWeb ? NarrowCell : undefined;

type Props = BoxProps & {
  /** The part of the window that the content shares with others: 2 is half of it. Browsers only. */
  ratio?: number;
  /** For rows with something at both ends, which belongs together: they stay as narrow as a sheet. */
  isNarrow?: boolean;
};

function WebWrapper({ ratio = 1, isNarrow = false, children, ...box }: Props) {
  const { width } = useWindowDimensions();
  return (
    <Box width={width < MAX_WEB_WIDTH ? "100%" : width / ratio - SCROLLBAR_WIDTH} alignItems="center" {...box}>
      <Box maxWidth={isNarrow ? common.narrow.maxWidth : MAX_WEB_WIDTH} width="100%" height="100%">
        {children}
      </Box>
    </Box>
  );
}

const PhoneWrapper = ({ ratio, isNarrow, children, ...box }: Props) =>
  Object.keys(box).length > 0 ? <Box {...box}>{children}</Box> : children;

/** Keeps content from growing wider than `MAX_WEB_WIDTH` in a browser. */
export const MaxWidthWrapper = isWeb ? WebWrapper : PhoneWrapper;
