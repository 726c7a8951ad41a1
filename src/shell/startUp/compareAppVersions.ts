const readParts = (version: string) => version.split(".").map((part) => Number(part) || 0);

/** How a dotted version stands to another one. What is missing or no number counts as 0. */
export function compareAppVersions(version: string, reference: string): "less" | "equal" | "greater" {
  const parts = readParts(version);
  const others = readParts(reference);
  for (let index = 0; index < Math.max(parts.length, others.length); index += 1) {
    const difference = (parts[index] ?? 0) - (others[index] ?? 0);
    if (difference !== 0) return difference < 0 ? "less" : "greater";
  }
  return "equal";
}
