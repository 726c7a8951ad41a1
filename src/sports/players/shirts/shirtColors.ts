export type ShirtColors = { teamColor?: string | null; secondaryColor?: string | null };

/** The colours that a shirt is drawn in when its team has none. */
export const TEAM_COLOR = "#003087";
export const SECONDARY_COLOR = "#FFFFFF";
