import { queryClient } from "../foundation/rest/queryClient";
import { depositMethodsKey } from "./depositOptions";
import { removableCardKeys } from "./removableCards";
import { withdrawalMethodKeys } from "./withdrawalMethods";

/** For when a saved method has come, changed or gone. Nobody waits for it. */
export function readMethodsAgain() {
  for (const queryKey of [depositMethodsKey, removableCardKeys.all, withdrawalMethodKeys.all])
    void queryClient.invalidateQueries({ queryKey });
}
