import { queryClient } from "../../foundation/rest/queryClient";
import { onJurisdictionChange } from "../state/onJurisdictionChange";
import { authUserKeys, userLimitsKeys } from "./userKeys";

/** An answer that is still under way would count as fresh, so it is dropped first. */
async function readAgain(queryKey: string[]) {
  await queryClient.cancelQueries({ queryKey });
  await queryClient.invalidateQueries({ queryKey });
}

/** Reads what the service says of the user again once it is asked for another state or product. */
export const followJurisdiction = () =>
  onJurisdictionChange(() => {
    void readAgain(authUserKeys.all);
    void readAgain(userLimitsKeys.all);
  });
