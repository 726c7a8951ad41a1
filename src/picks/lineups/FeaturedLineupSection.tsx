/** The lobby's section of lineups that go into the slip whole. */
export const FeaturedLineupSection = (_: { title: string }) => null;
