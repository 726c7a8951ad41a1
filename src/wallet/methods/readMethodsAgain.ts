import { readAnew } from "../../foundation/rest/queryClient";
import { removableCardKeys } from "../savedCards/removableCards";
import { withdrawalMethodKeys } from "../withdrawal/withdrawalMethods";
import { depositMethodsKey } from "./depositOptions";

/** For when a saved method has come, changed or gone. Nobody waits for it. */
export function readMethodsAgain() {
  for (const queryKey of [depositMethodsKey, removableCardKeys.all, withdrawalMethodKeys.all]) void readAnew(queryKey);
}
