/** The app may not know the position, also after asking. */
export class NoLocationAccessError extends Error {
  name = "NoLocationAccessError";
}

/** Nobody could say in which state the user is. */
export class CountyDetectError extends Error {
  name = "CountyDetectError";
}

/** The web client runs in a country where the service does not operate. */
export class CountryDetectError extends Error {
  name = "CountryDetectError";
}
