import { Path, Svg } from "../svg/svg";
import { designSystem } from "../tokens/designSystem";
import type { IconProps } from "./createIcon";

const { gray4 } = designSystem.colors;

export const PadlockIcon = (props: IconProps) => (
  <Svg width={17} height={16} viewBox="0 0 17 16" {...props}>
    <Path
      fillRule="evenodd"
      fill={gray4}
      d="M4 6.5h9a1.5 1.5 0 0 1 1.5 1.5v6a1.5 1.5 0 0 1-1.5 1.5H4A1.5 1.5 0 0 1 2.5 14V8A1.5 1.5 0 0 1 4 6.5zm4.5 2.75a.9.9 0 0 0-.9.9v1.7a.9.9 0 0 0 1.8 0v-1.7a.9.9 0 0 0-.9-.9z"
    />
    <Path d="M5.4 6V4.5a3.1 3.1 0 0 1 6.2 0V6" fill="none" stroke={gray4} strokeWidth={1.75} strokeLinecap="square" />
  </Svg>
);
