/** Turns a code into a label: "IN_PROGRESS" becomes "In Progress". */
export const toTitleCase = (code: string) =>
  code
    .toLowerCase()
    .split("_")
    .map((word) => word.charAt(0).toUpperCase() + word.slice(1))
    .join(" ");
