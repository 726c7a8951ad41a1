/** In milliseconds. */
const SHOWN_FOR = 2000;

type PriceMove = "up" | "down";

/**
 * Which way each option's price has just gone. It belongs to the option, so that a button which now shows another one
 * doesn't flash, and ends for all of them here: timers and animations in hundreds of buttons take most of the processor.
 */
export class PriceMoves {
  private readonly moves = new Map<string, { move: PriceMove; until: number }>();
  private timer?: ReturnType<typeof setTimeout>;

  constructor(private readonly onEnd: () => void) {}

  get = (optionId: string) => this.moves.get(optionId)?.move;

  note(optionId: string, before: number | undefined, now: number | undefined) {
    if (!before || !now || before === now) return;
    // Last in the map is what ends last.
    this.moves.delete(optionId);
    this.moves.set(optionId, { move: now > before ? "up" : "down", until: Date.now() + SHOWN_FOR });
    this.planEnd();
  }

  clear() {
    this.moves.clear();
    clearTimeout(this.timer);
    this.timer = undefined;
  }

  private planEnd() {
    const [next] = this.moves.values();
    if (!next || this.timer) return;
    this.timer = setTimeout(() => {
      this.timer = undefined;
      for (const [optionId, { until }] of this.moves) {
        if (until > Date.now()) break;
        this.moves.delete(optionId);
      }
      this.onEnd();
      this.planEnd();
    }, next.until - Date.now());
  }
}
