/*
 * Makes one button for each value of the League enumeration, so a league added there appears here
 * without a change; a press opens its scoring.
 */
import { SideBySide } from "../../design/gallery/Example";
import { Button } from "../../design/primitives/Button";
import { League } from "../../foundation/graphql/enumerations";
import { showFantasyPointsModal } from "../players/fantasyPoints";

/** How each league scores fantasy points. */
export default function ScoringSection() {
  return (
    <SideBySide>
      {Object.values(League).map((league) => (
        <Button key={league} label={league} onPress={() => showFantasyPointsModal({ league })} />
      ))}
    </SideBySide>
  );
}
