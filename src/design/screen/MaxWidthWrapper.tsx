import { useWindowDimensions, type ViewStyle } from "react-native";
import { isWeb, MAX_WEB_WIDTH } from "../../device/platform/platform";
import { Box, type BoxProps } from "../primitives/Box";
import { common } from "../tokens/common";

/** The width of a browser's scroll bar. */
const SCROLLBAR_WIDTH = isWeb ? 16 : 0;

export const webMaxWidthStyle: ViewStyle = isWeb ? { maxWidth: MAX_WEB_WIDTH, width: "100%" } : {};

export const webListContentContainerStyle: ViewStyle = isWeb
  ? { ...webMaxWidthStyle, flexGrow: 1, alignSelf: "center" }
  : {};

/**
 * For the content container of a recycling list with narrow cells. The cells can't have the style `common.narrow` themselves, because the
 * list sets their position, and makes them as wide as the container.
 */
export const narrowListStyle: ViewStyle = isWeb ? { ...common.narrow, flexGrow: 1 } : {};

type Props = BoxProps & {
  /** Divides the width in browser windows wider than `MAX_WEB_WIDTH`: 2 makes the content half as wide as the window. */
  ratio?: number;
  /** Limits the content to a sheet's width, for rows with something at both ends. */
  isNarrow?: boolean;
};

function WebWrapper({ ratio = 1, isNarrow = false, children, ...box }: Props) {
  const { width } = useWindowDimensions();
  return (
    <Box
      // In a wide window without a scroll bar, the room for it is divided between both sides.
      alignSelf="center"
      width={width < MAX_WEB_WIDTH ? "100%" : width / ratio - SCROLLBAR_WIDTH}
      alignItems="center"
      {...box}
    >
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
