import type { JurisdictionSettings } from "./jurisdictionStore";

/** Whether the played product is closed for now. */
export const isUnderMaintenance = ({ jurisdictionSettings }: { jurisdictionSettings?: JurisdictionSettings }) =>
  jurisdictionSettings?.productConfig?.appMaintenanceConfig?.primary.enabled === true;
