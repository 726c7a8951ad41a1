import { onReset } from "./onReset.ts";

/** The latest requests except those to the control address, so that tests can read what the app sent. */
export type SeenRequest = {
  method: string;
  path: string;
  headers: Record<string, unknown>;
  body: string;
  /** Undefined until a response is sent. */
  status?: number;
};

const most = 2000;
export const seenRequests: SeenRequest[] = [];
onReset(() => {
  seenRequests.length = 0;
});

export function recordRequest(request: SeenRequest) {
  seenRequests.push(request);
  if (seenRequests.length > most) seenRequests.shift();
}
