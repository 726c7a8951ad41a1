import { createJurisdictionHeaders } from "../../foundation/rest/headers";
import { queryClient } from "../../foundation/rest/queryClient";
import { useJurisdictionStore } from "../state/jurisdictionStore";
import { authUserKeys, userLimitsKeys } from "./userKeys";

const current = () => createJurisdictionHeaders().JURISDICTION;

/** An answer that is still under way would count as fresh, so it is dropped first. */
async function readAgain(queryKey: string[]) {
  await queryClient.cancelQueries({ queryKey });
  await queryClient.invalidateQueries({ queryKey });
}

/** Reads what the service says of the user again once it is asked for another state or product. */
export function followJurisdiction() {
  let asked = current();
  return useJurisdictionStore.subscribe(() => {
    if (current() === asked) return;
    asked = current();
    void readAgain(authUserKeys.all);
    void readAgain(userLimitsKeys.all);
  });
}
