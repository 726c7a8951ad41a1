import { Pressable } from "react-native";
import { CheckboxOffIcon } from "../icons/CheckboxOffIcon";
import { CheckboxOnIcon } from "../icons/CheckboxOnIcon";
import { common } from "../tokens/common";
import { pressedBySpace } from "./selection/spaceKey";

type Props = {
  value: boolean;
  /** Called when the box is pressed. Leave it out where a row around the box takes the press. */
  setValue?: () => void;
  "aria-label"?: string;
};

export function Checkbox({ value, setValue, ...label }: Props) {
  const icon = value ? <CheckboxOnIcon /> : <CheckboxOffIcon />;
  if (!setValue) return icon;
  return (
    <Pressable
      {...label}
      role="checkbox"
      aria-checked={value}
      onPress={() => setValue()}
      {...pressedBySpace(setValue)}
      style={({ pressed }) => [common.row, pressed && { opacity: 0.2 }]}
    >
      {icon}
    </Pressable>
  );
}
