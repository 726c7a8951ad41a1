import type { ComponentType } from "react";
import { useWindowDimensions, View, type ViewProps, type ViewStyle } from "react-native";
import { isWeb, MAX_WEB_WIDTH } from "../../device/platform/platform";
import { Box, type BoxProps } from "../primitives/Box";

/** The room that a browser's scroll bar takes. */
const SCROLLBAR_WIDTH = isWeb ? 16 : 0;

export const webMaxWidthStyle: ViewStyle = isWeb ? { maxWidth: MAX_WEB_WIDTH, width: "100%" } : {};

/** Centres the whole content: recycling lists place their cells themselves, and lose them when each is centred. */
export const webListContentContainerStyle: ViewStyle = isWeb
  ? { ...webMaxWidthStyle, flexGrow: 1, alignSelf: "center" }
  : {};

const WebCell = ({ style, ...cell }: ViewProps) => <View {...cell} style={[webMaxWidthStyle, style]} />;

/** The cell of a list whose content keeps to the widest width. Phones' lists use their own. */
export const CellRendererComponent: ComponentType<ViewProps> | undefined = isWeb ? WebCell : undefined;

type Props = BoxProps & {
  /** The part of the window that the content shares with others: 2 is half of it. Browsers only. */
  ratio?: number;
};

function WebWrapper({ ratio = 1, children, ...box }: Props) {
  const { width } = useWindowDimensions();
  return (
    <Box width={width < MAX_WEB_WIDTH ? "100%" : width / ratio - SCROLLBAR_WIDTH} alignItems="center" {...box}>
      <Box maxWidth={MAX_WEB_WIDTH} width="100%" height="100%">
        {children}
      </Box>
    </Box>
  );
}

const PhoneWrapper = ({ ratio, children, ...box }: Props) =>
  Object.keys(box).length > 0 ? <Box {...box}>{children}</Box> : children;

/** Keeps content from growing wider than `MAX_WEB_WIDTH` in a browser. */
export const MaxWidthWrapper = isWeb ? WebWrapper : PhoneWrapper;
