import { BackArrowIcon } from "../icons/BackArrowIcon";
import { BackspaceIcon } from "../icons/BackspaceIcon";
import { CheckboxOffIcon } from "../icons/CheckboxOffIcon";
import { CheckboxOnIcon } from "../icons/CheckboxOnIcon";
import { ChevronDownIcon } from "../icons/ChevronDownIcon";
import { ChevronRightIcon } from "../icons/ChevronRightIcon";
import { CloseIcon } from "../icons/CloseIcon";
import { CloseThin } from "../icons/CloseThin";
import { EyeIcon } from "../icons/EyeIcon";
import { InfoFilledIcon } from "../icons/InfoFilledIcon";
import { InfoFilledLightIcon } from "../icons/InfoFilledLightIcon";
import { InfoOutlineIcon } from "../icons/InfoOutlineIcon";
import { InfoOutlineTwoToneIcon } from "../icons/InfoOutlineTwoToneIcon";
import { LogoMarkIcon } from "../icons/LogoMarkIcon";
import { PadlockIcon } from "../icons/PadlockIcon";
import { ShareIcon } from "../icons/ShareIcon";
import { SmallChevronDownIcon } from "../icons/SmallChevronDownIcon";
import { SmallChevronRightIcon } from "../icons/SmallChevronRightIcon";
import { SwitchWarningSlashIcon } from "../icons/SwitchWarningSlashIcon";
import { TipIcon } from "../icons/TipIcon";
import { TrashIcon } from "../icons/TrashIcon";
import { VoidedIcon } from "../icons/VoidedIcon";
import { VoidedMark } from "../icons/VoidedMark";
import { WarningTriangleIcon } from "../icons/WarningTriangleIcon";
import { Box } from "../primitives/Box";
import { Text } from "../primitives/Text";
import { Side } from "./Example";

const icons = {
  EyeIcon,
  SwitchWarningSlashIcon,
  SmallChevronDownIcon,
  ChevronDownIcon,
  CheckboxOnIcon,
  CheckboxOffIcon,
  BackspaceIcon,
  BackArrowIcon,
  ChevronRightIcon,
  CloseIcon,
  CloseThin,
  InfoFilledIcon,
  InfoFilledLightIcon,
  InfoOutlineIcon,
  InfoOutlineTwoToneIcon,
  LogoMarkIcon,
  PadlockIcon,
  ShareIcon,
  SmallChevronRightIcon,
  TipIcon,
  TrashIcon,
  VoidedIcon,
  VoidedMark,
  WarningTriangleIcon,
};

/** Each icon at its own size, and four times as large. */
export default function IconSection() {
  return (
    <Side>
      {Object.entries(icons).map(([name, Icon]) => (
        <Box
          key={name}
          width={167}
          alignItems="center"
          gap="s8"
          padding="s8"
          borderRadius="r10"
          backgroundColor="gray7"
        >
          <Box height={144} width={144} alignItems="center" justifyContent="center">
            <Box style={{ transform: [{ scale: 4 }] }}>
              <Icon />
            </Box>
          </Box>
          <Box height={40} justifyContent="center">
            <Icon />
          </Box>
          <Text variant="labelSmall" color="gray2">
            {name}
          </Text>
        </Box>
      ))}
    </Side>
  );
}
