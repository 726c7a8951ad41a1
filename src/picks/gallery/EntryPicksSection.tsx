/*
 * Draws one pick circle for each named case, made by laying a few changed fields over the standard
 * listed pick.
 */
import { Example } from "../../design/gallery/Example";
import { Row } from "../../design/primitives/Box";
import type { ListedPick } from "../entries/entryFigures";
import { PickCircleWithStatus } from "../entries/PickCircleWithStatus";
import { aListedPick } from "./records";

const { projection } = aListedPick();
/**
 * aListedPick replaces projection as a whole, so the default one is spread here to keep its value
 * of 20. The current 12 is then below the line for both LESS and MORE.
 */
const played = { eventStatus: "IN_PROGRESS", projection: { ...projection, currentValue: 12 } } as const;
const college = { teamColor: "#7A1F2B", secondaryTeamColor: "#E8C468" };

const circles: Record<string, Partial<ListedPick>> = {
  less: { ...played, outcome: "LESS" },
  more: played,
  tied: { result: "VOID", voidType: "TIE" },
  revived: { result: "VOID", voidType: "REVIVE" },
  football: { ...college, league: "CFB" },
  basketball: { ...college, league: "CBB" },
};

export default function EntryPicksSection() {
  return (
    <Example name={`PickCircleWithStatus: ${Object.keys(circles).join(", ")}`}>
      <Row flexWrap="wrap" gap="s8">
        {Object.entries(circles).map(([name, pick]) => (
          <PickCircleWithStatus key={name} pick={aListedPick(pick)} />
        ))}
      </Row>
    </Example>
  );
}
