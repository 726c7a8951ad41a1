import { createSimulatedService } from "../vendors/simulatedService";
import { explainMissingChat } from "./missingChat";
import type { SupportMessenger } from "./types";

export const supportMessenger = createSimulatedService<SupportMessenger>("supportMessenger", {
  results: { present: explainMissingChat },
});
