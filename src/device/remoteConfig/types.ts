/** Settings that operators can change without a release. Keys without a value are missing. */
export type RemoteValues = Readonly<Record<string, string>>;

export type RemoteConfig = {
  /**
   * Fetches the values, unless the last ones are younger than `maxAgeSeconds`, which defaults to 12 hours. They apply after
   * `activate`. Only browsers need `address`.
   */
  fetch(address: string, maxAgeSeconds?: number): Promise<void>;
  /** Applies the fetched values. Returns whether there were any to apply. */
  activate(): Promise<boolean>;
  /** Returns the applied values. */
  getValues(): RemoteValues;
};
