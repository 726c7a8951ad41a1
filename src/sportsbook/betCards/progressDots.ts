/** The result of a leg, as the colour of a dot. */
export const DotStatus = { Open: "open", Won: "won", Lost: "lost", Voided: "voided" } as const;

export type DotStatus = (typeof DotStatus)[keyof typeof DotStatus];

const dotBySettledResult: Record<string, DotStatus> = {
  WON: DotStatus.Won,
  LOST: DotStatus.Lost,
  PUSHED: DotStatus.Voided,
  CANCELLED: DotStatus.Voided,
};

const mapSelectionResultToDotStatus = (result: string | undefined) =>
  dotBySettledResult[result ?? ""] ?? DotStatus.Open;

type Bet = { events: { selections: { result?: string }[] }[]; has_been_cashed_out?: boolean };

/**
 * Returns a dot for each leg of a bet with several legs. Settled legs come first, except for a cashed out bet, where all legs
 * keep their order.
 */
export function getProgressDots({ events, has_been_cashed_out }: Bet): DotStatus[] {
  const results = events.flatMap(({ selections }) => selections.map(({ result }) => result));
  if (results.length < 2) return [];
  if (has_been_cashed_out) {
    // Legs without a result were still open, so the cash-out has voided them.
    return results.map((result) => (result ? mapSelectionResultToDotStatus(result) : DotStatus.Voided));
  }
  const dots = results.map(mapSelectionResultToDotStatus);
  const isOpen = (dot: DotStatus) => dot === DotStatus.Open;
  return [...dots.filter((dot) => !isOpen(dot)), ...dots.filter(isOpen)];
}
