import { BackArrowIcon } from "../design/icons/BackArrowIcon";
import { InfoFilledIcon } from "../design/icons/infoIcons";
import { VoidedMark } from "../design/icons/voidedIcons";
import { WarningTriangleIcon } from "../design/icons/warningIcons";
import { Banner } from "../design/primitives/Banner";
import { type ColorName, designSystem } from "../design/tokens/designSystem";
import type { Story, StoryMeta } from "./story";

const { gray1, gray8 } = designSystem.colors;

const colorNames = Object.keys(designSystem.colors) as ColorName[];

export default {
  title: "Components/Banner",
  component: Banner,
  argTypes: {
    backgroundColor: { options: colorNames },
    textColor: { options: colorNames },
    borderColor: { options: colorNames },
  },
} satisfies StoryMeta<typeof Banner>;

export const PrimaryBanner: Story<typeof Banner> = {
  render: (args) => <Banner {...args} />,
  args: { message: "This is a banner message." },
};

export const BannerWithLeftIcon: Story<typeof Banner> = {
  render: (args) => (
    <Banner {...args} leftIcon={<VoidedMark width={20} height={20} fill={gray1} />} backgroundColor="gray6" />
  ),
  args: { message: "This is a banner with a custom icon." },
};

export const BannerWithLeftIcon2: Story<typeof Banner> = {
  render: (args) => <Banner {...args} leftIcon={<WarningTriangleIcon width={24} height={24} fill={gray8} />} />,
  args: {
    message: "This is a banner example with a warning icon. It can be a long message that will wrap to the next line.",
    backgroundColor: "red",
    textColor: "gray8",
  },
};

export const BannerWithBorder: Story<typeof Banner> = {
  render: (args) => <Banner {...args} leftIcon={<InfoFilledIcon />} />,
  args: { message: "This is a banner example with an icon and border.", borderWidth: 1, borderColor: "green" },
};

const pointsRight = { marginLeft: 12, transform: [{ rotate: "-180deg" }] };

export const BannerWithRightIcon: Story<typeof Banner> = {
  render: (args) => (
    <Banner {...args} rightIcon={<BackArrowIcon width={16} height={16} viewBox="0 0 25 25" style={pointsRight} />} />
  ),
  args: { message: "This is a banner example with a right icon.", backgroundColor: "gray6" },
};
