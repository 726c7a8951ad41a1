export type PictureProps = {
  /** Address of the picture. */
  source: string | null | undefined;
  /** What it shows, where no text beside it says so. */
  alt?: string;
  width: number;
  height: number;
  /** "contain" shows the whole picture, "cover" fills the box. */
  fit?: "contain" | "cover";
  onLoad?: () => void;
  onError?: () => void;
};
