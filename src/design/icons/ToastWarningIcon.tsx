import { Path } from "../svg/svg";
import { Drawing, type IconProps } from "./Drawing";

/** Keeps its own colours, whatever it is given. */
export const ToastWarningIcon = ({ color: _, ...props }: IconProps) => (
  <Drawing width={24} height={24} {...props}>
    <Path
      d="M10.27 4.02a2 2 0 0 1 3.46 0l7.5 12.98a2 2 0 0 1-1.73 3H4.5a2 2 0 0 1-1.73-3z"
      fill="white"
      stroke="#EDEFF3"
      strokeWidth={1.75}
      strokeLinejoin="round"
    />
    <Path d="M12 9v4.25M12 16.4v.1" stroke="black" strokeWidth={1.75} strokeLinecap="round" />
  </Drawing>
);
