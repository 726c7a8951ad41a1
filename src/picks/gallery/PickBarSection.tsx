/*
 * Draws the progress bar at several counts out of 6, including 7, which is past the maximum, and
 * then a boosted lineup without and with its icon.
 */
import { Example } from "../../design/gallery/Example";
import { Box } from "../../design/primitives/Box";
import { MultiplierProgressBar } from "../pickBar/MultiplierProgressBar";

const none = { hasCustomPicks: false };
/**
 * Without as const the colour would widen to string and lose its literal type.
 */
const boosted = { hasCustomPicks: true, multiplierBackgroundColor: "boosted" } as const;

export default function PickBarSection() {
  return (
    <Example name="MultiplierProgressBar: 1, 3, 6 and 7 picks of 6, a boosted lineup without and with its badge">
      <Box width={210} gap="s8">
        {[1, 3, 6, 7].map((progress) => (
          <MultiplierProgressBar key={progress} {...none} progress={progress} maxNumberOfPicks={6} />
        ))}
        <MultiplierProgressBar {...boosted} progress={3} maxNumberOfPicks={6} />
        <MultiplierProgressBar {...boosted} showCustomPicksIcon progress={3} maxNumberOfPicks={6} />
      </Box>
    </Example>
  );
}
