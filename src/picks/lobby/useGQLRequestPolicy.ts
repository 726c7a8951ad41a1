import type { RequestPolicy } from "urql";
import { useSource } from "../../foundation/source";
import { user } from "../../session/user/user";

/** How a screen of the lobby reads. Guests are content with what is cached: it is never older than five minutes. */
export const useGQLRequestPolicy = (policy: RequestPolicy = "cache-and-network"): RequestPolicy =>
  useSource(user, ({ guest }) => guest) ? "cache-first" : policy;
