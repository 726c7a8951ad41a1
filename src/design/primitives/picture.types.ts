export type PictureProps = {
  /** The picture's URL. */
  source: string | null | undefined;
  /** Describes the picture if no text beside it does. */
  alt?: string;
  width: number;
  height: number;
  /** "contain" shows the whole picture, "cover" fills the box. */
  fit?: "contain" | "cover";
  onLoad?: () => void;
  onError?: () => void;
};
