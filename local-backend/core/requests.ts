import { onReset } from "./onReset.ts";

/** The last requests, without those to the control address: a test reads what the app really sent. */
export type SeenRequest = {
  method: string;
  path: string;
  headers: Record<string, unknown>;
  body: string;
  /** Missing until the answer goes out, and when none does. */
  status?: number;
};

const most = 2000;
export const seenRequests: SeenRequest[] = [];
onReset(() => {
  seenRequests.length = 0;
});

export function seeRequest(request: SeenRequest) {
  seenRequests.push(request);
  if (seenRequests.length > most) seenRequests.shift();
}
