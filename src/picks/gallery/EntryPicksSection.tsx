import type { ComponentProps } from "react";
import { Example } from "../../design/gallery/Example";
import { Box, Row } from "../../design/primitives/Box";
import type { ListedPick } from "../entries/entryFigures";
import { PickCircleWithStatus } from "../entries/PickCircleWithStatus";
import { Progressbar } from "../entries/Progressbar";

const player = {
  __typename: "Player",
  id: "1",
  firstName: "Jo",
  lastName: "Doe",
  icon: null,
  jerseyNumber: 7,
} as const;

const aPick = (pick: Partial<ListedPick>): ListedPick => ({
  __typename: "PickOutput",
  eventId: "e1",
  eventDate: "2024-09-05T23:20:00Z",
  eventStatus: "FINAL",
  outcome: "MORE",
  result: null,
  voidType: null,
  league: "NBA",
  teamColor: "#7A1F2B",
  secondaryTeamColor: "#E8C468",
  projection: { __typename: "Projection", type: "REGULAR", value: 20, nonRegularValue: null, currentValue: 12 },
  player,
  ...pick,
});

const circles: Record<string, Partial<ListedPick>> = {
  upcoming: { eventStatus: "SCHEDULED" },
  less: { eventStatus: "IN_PROGRESS", outcome: "LESS" },
  more: { eventStatus: "IN_PROGRESS" },
  won: { result: "WIN" },
  lost: { result: "LOSS" },
  voided: { result: "VOID" },
  tied: { result: "VOID", voidType: "TIE" },
  revived: { result: "VOID", voidType: "REVIVE" },
  football: { league: "CFB" },
  basketball: { league: "CBB" },
};

type Bar = ComponentProps<typeof Progressbar>;
const open = { max: 20, result: null, voidType: null, outcome: "MORE" } as const;

const bars: Record<string, Bar> = {
  "not started": { ...open, value: null },
  awaited: { ...open, value: null, loading: true },
  "at 0": { ...open, value: 0 },
  "on its way": { ...open, value: 12 },
  "More, won": { ...open, value: 22, result: "WIN" },
  "Less, lost": { ...open, value: 22, result: "LOSS", outcome: "LESS" },
  "Less, won": { ...open, value: 15, result: "WIN", outcome: "LESS" },
  voided: { ...open, value: 15, result: "VOID" },
  tied: { ...open, value: 20, result: "VOID", voidType: "TIE" },
  revived: { ...open, value: 8, result: "VOID", voidType: "REVIVE" },
};

export default function EntryPicksSection() {
  return (
    <>
      <Example name={`PickCircleWithStatus: ${Object.keys(circles).join(", ")}`}>
        <Row flexWrap="wrap" gap="s8">
          {Object.entries(circles).map(([name, pick]) => (
            <PickCircleWithStatus key={name} pick={aPick(pick)} />
          ))}
        </Row>
      </Example>
      <Example name={`Progressbar: ${Object.keys(bars).join(", ")}`}>
        <Box width={300} gap="s8">
          {Object.entries(bars).map(([name, bar]) => (
            <Progressbar key={name} {...bar} />
          ))}
        </Box>
      </Example>
    </>
  );
}
