export type StripProps = {
  label: string;
  titles: readonly string[];
  selected: number;
  /** Brings the item so many places away to the centre. */
  moveBy: (step: number) => void;
};
