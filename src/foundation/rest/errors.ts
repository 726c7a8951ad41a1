/** What a service says about a request that it refused. */
export type ErrorResponse = {
  message?: string;
  error_codes: string[];
  errors?: Record<string, unknown>;
  fields?: unknown[];
};

/** The message of a refusal that gives no reason. */
export const unexplained = (status: number) => `HTTP error! status: ${status}`;

/** An answer that is no success. A lost connection, a time limit and an unreadable answer are other errors. */
export class GenericError extends Error implements ErrorResponse {
  name = "GenericError";

  constructor(
    message: string,
    readonly errors: Record<string, unknown> = {},
    readonly error_codes: string[] = [],
    readonly fields: unknown[] = [],
    /** The HTTP status. */
    readonly status?: number,
    /** True when the session was renewed or replaced before the refusal came: it says nothing about the one held now. */
    readonly isOfFormerToken = false,
  ) {
    super(message);
  }
}

/**
 * Whether a service said no, over REST or GraphQL. After any other failure nobody knows whether a request that changes
 * something was carried out. That is so for a status of 500 and above, too: a gateway may have lost the answer.
 */
export const isRefusal = (error: unknown): error is GenericError =>
  error instanceof GenericError && (error.status ?? 0) < 500;

export const isErrorResponse = (value: unknown): value is ErrorResponse =>
  typeof value === "object" && value !== null && "error_codes" in value;
