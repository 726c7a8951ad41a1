/*
 * Shows each icon twice, enlarged and in its own size, above its name. All icons are rendered
 * without props, so they appear with their default size and color.
 */
import { BackArrowIcon } from "../icons/BackArrowIcon";
import { CloseIcon, CloseThin } from "../icons/CloseIcon";
import { ChevronDownIcon, ChevronRightIcon, SmallChevronDownIcon, SmallChevronRightIcon } from "../icons/chevronIcons";
import { InfoFilledIcon, InfoFilledLightIcon, InfoOutlineIcon, InfoOutlineTwoToneIcon } from "../icons/infoIcons";
import { BackspaceIcon, CheckboxOffIcon, CheckboxOnIcon, EyeIcon, SwitchWarningSlashIcon } from "../icons/inputIcons";
import { LogoMarkIcon } from "../icons/LogoMarkIcon";
import { PadlockIcon } from "../icons/PadlockIcon";
import { ShareIcon } from "../icons/shareIcons";
import { TipIcon } from "../icons/TipIcon";
import { TrashIcon } from "../icons/TrashIcon";
import { VoidedIcon, VoidedMark } from "../icons/voidedIcons";
import { WarningTriangleIcon } from "../icons/warningIcons";
import { Box } from "../primitives/Box";
import { Text } from "../primitives/Text";
import { SideBySide } from "./Example";

/**
 * The shorthand keys make the imported name the caption and the React key, so what a reader sees
 * is what they can import. The order here is the order on the screen.
 */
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

/**
 * A transform doesn't change the layout, so the scaled icon still takes up its original size. The
 * box of 144 by 144 reserves the room instead: an icon 24 wide is drawn 96 wide, and up to 36
 * fits.
 */
export default function IconSection() {
  return (
    <SideBySide>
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
    </SideBySide>
  );
}
