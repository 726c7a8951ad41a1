import { Pressable } from "react-native";
import { CheckboxOffIcon } from "../icons/CheckboxOffIcon";
import { CheckboxOnIcon } from "../icons/CheckboxOnIcon";
import { common } from "../tokens/common";

type Props = { value: boolean } & (
  | { /** Called when the box is pressed. */ setValue: () => void; "aria-label": string }
  | { /** A row around the box takes the press. */ setValue?: undefined }
);

export function Checkbox({ value, setValue, ...label }: Props) {
  const icon = value ? <CheckboxOnIcon /> : <CheckboxOffIcon />;
  if (!setValue) return icon;
  return (
    <Pressable
      {...label}
      role="checkbox"
      aria-checked={value}
      onPress={() => setValue()}
      style={({ pressed }) => [common.row, pressed && { opacity: 0.2 }]}
    >
      {icon}
    </Pressable>
  );
}
