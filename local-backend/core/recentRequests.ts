import { runNowAndOnReset } from "./reset.ts";

export type RecordedRequest = {
  method: string;
  path: string;
  headers: Record<string, unknown>;
  body: string;
  /** Undefined without a complete response. */
  status?: number;
};

const maxRequests = 2000;
/** The latest requests to the services, so that tests can read what the app sent. */
export const recentRequests: RecordedRequest[] = [];
runNowAndOnReset(() => {
  recentRequests.length = 0;
});

export function recordRequest(request: RecordedRequest) {
  recentRequests.push(request);
  if (recentRequests.length > maxRequests) recentRequests.shift();
}
