/** What a service says about a request that it refused. */
export type ErrorResponse = {
  message?: string;
  error_codes: string[];
  errors?: Record<string, unknown>;
  fields?: unknown[];
};

/** A refusal by a service. A lost connection, a time limit and an unreadable answer are other errors: nobody refused. */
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

export const isErrorResponse = (value: unknown): value is ErrorResponse =>
  typeof value === "object" && value !== null && "error_codes" in value;
