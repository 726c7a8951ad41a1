import { readAnew } from "../../foundation/rest/queryClient";
import { onJurisdictionChange } from "../state/onJurisdictionChange";
import { authUserKeys, userLimitsKeys } from "./userKeys";

/** Reads what the service says of the user again once it is asked for another state or product. */
export const followJurisdiction = () =>
  onJurisdictionChange(() => {
    void readAnew(authUserKeys.all);
    void readAnew(userLimitsKeys.all);
  });
