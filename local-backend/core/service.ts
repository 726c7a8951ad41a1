import type { IncomingHttpHeaders } from "node:http";
import type { WebSocketServer } from "ws";

/** One request, with its body read. */
export type Call = {
  method: string;
  /** The whole address, on whatever name and port it was asked for. */
  url: URL;
  /** What stands in the path for ":name" of the route. */
  params: Record<string, string>;
  headers: IncomingHttpHeaders;
  text: string;
};

/** `json` is sent as JSON, `html` as a page, `text` and `bytes` as they are. The status is 200 unless told otherwise. */
export type Answer<Json = unknown> = {
  status?: number;
  json?: Json;
  headers?: Record<string, string>;
  html?: string;
  text?: string;
  bytes?: Uint8Array;
  /**
   * The answer ends after its head, the connection closes before it, or stays open without a word. Only a cut answer
   * keeps browsers and phones from sending the request again by themselves.
   */
  lost?: "cut" | "closed" | "silent";
};

/**
 * One service of the back end, or one subject of it: what a file in `services/` or its folders exports by default. The
 * server finds the files by itself. All paths begin with "/services/", so that they never meet a path of the app.
 */
export type Service = {
  /** "GET /services/morvane/api/v3/events/:id"; a last part ":rest*" takes all that follows. */
  routes?: Record<string, (call: Call) => Answer | Promise<Answer>>;
  /** Websockets by path. */
  sockets?: Record<string, WebSocketServer>;
};

/** An answer that a handler gives from anywhere inside it. */
export class Refusal extends Error {
  answer: Answer;
  constructor(answer: Answer, message = `Refused with ${answer.status}`) {
    super(message);
    this.answer = answer;
  }
}

/** Refuses in the form that the account, wallet and sportsbook services share. */
export function refuse(status: number, code: string | string[], message: string): never {
  throw new Refusal({ status, json: { message, error_codes: [code].flat(), errors: {}, fields: [] } }, message);
}

/** The call's JSON body; anything else is refused. */
export function readJson<Body>({ text }: Call): Body {
  try {
    return JSON.parse(text) as Body;
  } catch {
    throw new Refusal({ status: 400, json: { message: "The body is not JSON.", error_codes: ["malformed_body"] } });
  }
}

export const readForm = ({ text }: Call) => new URLSearchParams(text);
