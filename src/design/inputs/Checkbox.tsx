/*
 * Shows a checkbox that either handles presses itself or is a mere picture of its state.
 */
import { Pressable } from "react-native";
import { CheckboxOffIcon, CheckboxOnIcon } from "../icons/inputIcons";
import { common } from "../tokens/common";

type Props = { value: boolean } & (
  | { setValue: () => void; "aria-label": string }
  | { /** Left out when the row around the box handles the press. */ setValue?: undefined }
);

export function Checkbox({ value, setValue, ...label }: Props) {
  const icon = value ? <CheckboxOnIcon /> : <CheckboxOffIcon />;
  // Without `setValue` there is no pressable, role or label here, so the surrounding row has to
  // announce the state as well as handle the press.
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
