import type { IncomingHttpHeaders } from "node:http";
import type { WebSocketServer } from "ws";

export type ServiceRequest = {
  method: string;
  /** The full URL, with the host and port that the client used. */
  url: URL;
  /** The path's parameters by name. */
  params: Record<string, string>;
  headers: IncomingHttpHeaders;
  /** The body. */
  text: string;
};

/**
 * Returns the client's origin for the URL of a request. While the web client is tested, its services have a host of their own, as in a
 * release.
 */
export const getClientOrigin = ({ origin }: URL) => origin.replace("127.0.0.1", "localhost");

/** `json` is sent as JSON, `html` as a page, `text` and `bytes` as they are. The default status is 200. */
export type ServiceResponse<Json = unknown> = {
  status?: number;
  json?: Json;
  headers?: Record<string, string>;
  html?: string;
  text?: string;
  bytes?: Uint8Array;
  /**
   * Simulates a broken connection, which loses the response. "closed after headers": only its headers arrive. "closed": nothing
   * arrives, and browsers and phones may repeat the request automatically. "silent": nothing arrives, but the connection stays open.
   */
  connection?: "closed after headers" | "closed" | "silent";
};

/**
 * A service of the back end, or one subject of it. A file in `services/` or its folders exports it by default, and the
 * server loads all of them. Routes begin with "/services/", so that they never clash with the app's.
 */
export type Service = {
  /** "GET /services/morvane/api/v3/events/:id"; a final ":rest*" matches the rest of the path. */
  routes?: Record<string, (request: ServiceRequest) => ServiceResponse | Promise<ServiceResponse>>;
  /** Websockets by path. */
  sockets?: Record<string, WebSocketServer>;
};

/** A handler, or any function that it uses, throws this to send a response at once. Most of them are rejections. */
export class EarlyResponse extends Error {
  response: ServiceResponse;
  constructor(response: ServiceResponse, message = `Refused with ${response.status}`) {
    super(message);
    this.response = response;
  }
}

/** Throws an error response in the format of the account, wallet and sportsbook service. */
export function refuse(status: number, code: string | string[], message: string): never {
  throw new EarlyResponse({ status, json: { message, error_codes: [code].flat(), errors: {}, fields: [] } }, message);
}

/** Returns the JSON body. Rejects the request if there is none. */
export function readJson<Body>({ text }: ServiceRequest): Body {
  try {
    return JSON.parse(text) as Body;
  } catch {
    throw new EarlyResponse({
      status: 400,
      json: { message: "The body is not JSON.", error_codes: ["malformed_body"] },
    });
  }
}

export const readForm = ({ text }: ServiceRequest) => new URLSearchParams(text);
