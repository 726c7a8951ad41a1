import { Box } from "../../design/primitives/Box";
import { SEPARATOR_HEIGHT } from "../../design/tokens/designSystem";
import type { EdgeBar } from "./gridVariants";

/** Says that the strip beside it goes on beyond its edge. It keeps its place while it doesn't. */
export const Seperator = ({ show, styles }: { show: boolean; styles: EdgeBar }) => (
  <Box
    width={SEPARATOR_HEIGHT}
    height={styles.height}
    marginTop={styles.marginTop}
    backgroundColor={styles.color}
    opacity={show ? 1 : 0}
  />
);
