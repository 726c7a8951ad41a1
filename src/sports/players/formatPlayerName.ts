type Named = { firstName?: string | null; lastName?: string | null };

/** Returns "M. Jordan", or the whole name. */
export function formatPlayerName({ firstName, lastName }: Named, showFullName = false) {
  if (!firstName || !lastName) return firstName || lastName || "";
  return `${showFullName ? firstName : `${firstName.charAt(0)}.`} ${lastName}`;
}
