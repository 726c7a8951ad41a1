let collator: Intl.Collator | undefined;

/** Orders names as the device's language does. Making one is slow, so every list shares it. */
export const localeCompareCollator = {
  compare(one: string, other: string) {
    collator ??= new Intl.Collator();
    return collator.compare(one, other);
  },
};
