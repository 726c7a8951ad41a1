/** Values that the operators change without a release. All are texts; a key without a value is missing. */
export type RemoteValues = Readonly<Record<string, string>>;

export type RemoteConfig = {
  /**
   * Asks the service for its values, unless those fetched last are younger than `maxAgeSeconds` (without it, than the
   * service's own limit). They count once `activate` has run. `address` is where a browser asks; phones know their own.
   */
  fetch(address: string, maxAgeSeconds?: number): Promise<void>;
  /** Puts the values fetched last into force. Answers whether that changed anything. */
  activate(): Promise<boolean>;
  /** The values in force, at once. */
  getValues(): RemoteValues;
};
