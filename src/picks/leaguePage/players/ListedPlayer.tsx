import { Box } from "../../../design/primitives/Box";
import { LineSeparator } from "../../../design/screen/LineSeparator";
import { MaxWidthWrapper } from "../../../design/screen/MaxWidthWrapper";
import { common } from "../../../design/tokens/common";
import type { PickOperations } from "../../players/pickHandlers";
import { SlipPlayerRow } from "../../players/SlipPlayerRow";
import type { Placed } from "./listItems";

type Props = Required<PickOperations> & Placed & { analyticsTag: string };

/** A player in the list of a league's players. */
export const ListedPlayer = ({ place, ...row }: Props) => (
  <MaxWidthWrapper isNarrow>
    <Box paddingHorizontal="s16" testID={`listedPlayer-${place}`}>
      <SlipPlayerRow {...row} testID={String(place)} />
    </Box>
    <LineSeparator style={common.separator} />
  </MaxWidthWrapper>
);
