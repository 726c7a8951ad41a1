import { needAnswer } from "../foundation/rest/queryClient";
import { areUserLimitsKnown, userLimitsQuery } from "../session/account/userLimits";
import { user } from "../session/user/user";
import { useReadFirst } from "./useReadFirst";

/**
 * For presses that the user's own limits may forbid. One that comes before they have been read only reads them: the user
 * sees what they allow, and presses again. Guests have none.
 */
export function useWithLimits() {
  const { press: readLimits, isReading } = useReadFirst(
    () => needAnswer(userLimitsQuery),
    () => {},
  );
  return {
    isReadingLimits: isReading,
    withLimits: (act: () => void) => (user.guest || areUserLimitsKnown() ? act() : readLimits()),
  };
}
