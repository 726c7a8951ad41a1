import { designSystem } from "../../design/tokens/designSystem";
import type { ProjectionType } from "../../foundation/graphql/enumerations";
import {
  checkIfAnchorProjection,
  checkIfBoostedProjection,
  checkIfDiscountedProjection,
  checkIfEdgeProjection,
  getColorByProjType,
} from "../../sports/fantasy/projectionTypes";
import {
  AnchorIcon,
  BoostedIcon,
  EdgeIcon,
  SpecialDiscountIcon,
  SpecialIncreaseIcon,
  type TypeIconProps,
} from "./icons/typeIcons";

type Wanted = Pick<TypeIconProps, "color" | "width" | "height"> & {
  type: ProjectionType | null | undefined;
  /** The line of a discounted projection was raised. */
  specialIncrease?: boolean;
};

/** The icon of a projection's family, in the family's own colour unless told otherwise. Regular ones have none. */
export function getIconByProjType({ type, specialIncrease = false, color, ...size }: Wanted) {
  const look = { ...size, color: color ?? designSystem.colors[getColorByProjType(type, specialIncrease)] };
  if (checkIfBoostedProjection(type)) return <BoostedIcon {...look} />;
  if (checkIfDiscountedProjection(type)) {
    const Icon = specialIncrease ? SpecialIncreaseIcon : SpecialDiscountIcon;
    return <Icon {...look} width={size.width ?? 16} height={size.height ?? 16} />;
  }
  if (checkIfEdgeProjection(type)) return <EdgeIcon {...look} />;
  return checkIfAnchorProjection(type) ? <AnchorIcon {...look} /> : null;
}
