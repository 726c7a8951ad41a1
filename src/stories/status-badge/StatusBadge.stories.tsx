/*
 * Shows the status badge once for each of five statuses. The stories set nothing but the status,
 * and take the component, the centred padding and the choices for the gallery from the default
 * export.
 */
import { BadgeStatus, StatusBadge } from "../../design/primitives/StatusBadge";
import { common } from "../../design/tokens/common";
import { getStyledDecorator } from "../decorators";
import type { Story, StoryMeta } from "../story";

/**
 * The choices are read from BadgeStatus, so a new status can be picked without a change here, but
 * its story has to be added by hand.
 */
export default {
  title: "Components/StatusBadge/variants",
  component: StatusBadge,
  decorators: [getStyledDecorator([common.padding, common.justifyCenter, common.alignCenter])],
  argTypes: { status: { options: Object.values(BadgeStatus) }, type: { options: ["sbk", "pickem"] } },
} satisfies StoryMeta<typeof StatusBadge>;

export const LiveStatusBadge: Story<typeof StatusBadge> = { args: { status: "live" } };
export const LostStatusBadge: Story<typeof StatusBadge> = { args: { status: "lost" } };
export const OpenStatusBadge: Story<typeof StatusBadge> = { args: { status: "open" } };
export const VoidedStatusBadge: Story<typeof StatusBadge> = { args: { status: "voided" } };
export const WonStatusBadge: Story<typeof StatusBadge> = { args: { status: "won" } };
