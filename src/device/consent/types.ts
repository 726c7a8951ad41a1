export type ConsentSettings = { scriptOrigin: string; appId: string };

/** The banner that asks a browser's user about cookies. Phones have none: there both do nothing. */
export type Consent = {
  /** Loads the banner into the page until the returned function is called. */
  show(settings: ConsentSettings): () => void;
  /** Opens or closes the page of choices, once the banner has loaded. */
  togglePreferences(): void;
};
