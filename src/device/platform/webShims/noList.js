/** Replaces `Animated.FlatList` and `Animated.SectionList`, which would load all of React Native's lists. */
export default function NoList() {
  throw new Error("Browsers have no animated lists ready. Use Animated.createAnimatedComponent(FlatList).");
}
