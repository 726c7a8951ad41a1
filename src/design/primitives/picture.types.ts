export type PictureProps = {
  /** Address of the picture. */
  source: string | null | undefined;
  width: number;
  height: number;
  /** "contain" shows the whole picture, "cover" fills the box. */
  fit?: "contain" | "cover";
  onLoad?: () => void;
  onError?: () => void;
};
