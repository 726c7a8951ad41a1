import { Path } from "../svg/svg";
import { designSystem } from "../tokens/designSystem";
import { Drawing, type IconProps } from "./Drawing";

const outline =
  (d: string) =>
  ({ color = designSystem.colors.white, ...props }: IconProps) => (
    <Drawing width={24} height={24} viewBox="0 0 24 24" {...props}>
      <Path d={d} fill="none" stroke={color} strokeWidth={2} strokeLinecap="round" strokeLinejoin="round" />
    </Drawing>
  );

export const CopyLinkIcon = outline(
  "M10 14a4.5 4.5 0 0 0 6.4 0l3.2-3.2a4.5 4.5 0 0 0-6.4-6.4L12 5.6M14 10a4.5 4.5 0 0 0-6.4 0l-3.2 3.2a4.5 4.5 0 0 0 6.4 6.4L12 18.4",
);
export const CopiedIcon = outline("M5 12.5l4.5 4.5L19 7.5");
