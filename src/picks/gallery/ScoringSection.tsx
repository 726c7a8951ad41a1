import { Side } from "../../design/gallery/Example";
import { Button } from "../../design/primitives/Button";
import { League } from "../../foundation/graphql/enumerations";
import { FantasyPointsModalProvider, useFantasyPoints } from "../players/fantasyPoints";

function Leagues() {
  const { showFantasyPointsModal } = useFantasyPoints();
  return (
    <Side>
      {Object.values(League).map((league) => (
        <Button key={league} label={league} onPress={() => showFantasyPointsModal({ league })} />
      ))}
    </Side>
  );
}

/** How each league scores fantasy points. */
export default function ScoringSection() {
  return (
    <FantasyPointsModalProvider>
      <Leagues />
    </FantasyPointsModalProvider>
  );
}
