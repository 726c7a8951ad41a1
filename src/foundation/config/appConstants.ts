/** The design system's common padding. */
export const standardValue = 16;

/** Arrows before a pick's line value, by outcome. */
export const PICK_TYPE_LABEL = { MORE: "↑", LESS: "↓" } as const;
export const PICK_TYPE_LABEL_SIMPLE = { MORE: "More", LESS: "Less" } as const;

export const NFL_FULL_SEASON = "NFL Full Season";
export const FULL_SEASON_2023 = "2023 Full Season";

/** The problem-gambling help line. */
export const NCPG_PHONE_NUMBER = "1-800-522-4700";

/** The US state under which the sportsbook wallet runs for users whose own state has no sportsbook. */
export const GENERIC_SBK_JURISDICTION = "OH";

export const ANIMATION_SPRING_CONFIG = { damping: 20, stiffness: 100, mass: 1 } as const;

export const STORY_CATALOGUE_ENABLED = false;
