import { createContext, type PropsWithChildren, useContext, useMemo, useState } from "react";
import { URLS } from "../config/urls";
import { logger } from "../logging/logger";
import { forThisUser } from "../stores/userData";
import type { Path } from "./fields";
import { accessToken } from "./headers";
import { type SendOptions, send } from "./send";
import { readBody, type Shape } from "./shape";

type BonusEngineClient = {
  apiUrl: string;
  setApiUrl: (apiUrl: string) => void;
  /** Returns the answer as the shape reads it. The shape gets null for an empty answer. */
  fetch: <Value>(path: Path, shape: Shape<Value>, request?: SendOptions) => Promise<Value>;
};

const BonusEngineClientContext = createContext<BonusEngineClient | null>(null);

async function fetchFrom(apiUrl: string, path: Path, request: SendOptions = {}) {
  const answer = await send(apiUrl + path, {
    ...request,
    headers: { "Content-Type": "application/json", Authorization: `Bearer ${accessToken()}`, ...request.headers },
  });
  if (!answer.ok) {
    const message = `HTTP error! status: ${answer.status}`;
    logger.warn("[BonuseEngineAPI]", message);
    throw new Error(message);
  }
  return answer.text;
}

/** Provides the client of the service for promotions and deposit matches. */
export function BonusEngineClientProvider({ children }: PropsWithChildren) {
  const [apiUrl, setApiUrl] = useState(() => URLS.BONUS_ENGINE_URL);
  const client = useMemo(
    (): BonusEngineClient => ({
      apiUrl,
      setApiUrl,
      fetch: async (path, shape, request) => readBody(await forThisUser(fetchFrom(apiUrl, path, request)), shape),
    }),
    [apiUrl],
  );
  return <BonusEngineClientContext value={client}>{children}</BonusEngineClientContext>;
}

export function useBonusEngineClient() {
  const client = useContext(BonusEngineClientContext);
  if (!client) throw new Error("useBonusEngineClient must be used within a BonusEngineClientProvider");
  return client;
}
