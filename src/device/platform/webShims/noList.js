/** Stands for `Animated.FlatList` and `Animated.SectionList`, which bring along the whole list kit. */
export default function NoList() {
  throw new Error("Browsers have no animated lists ready. Use Animated.createAnimatedComponent(FlatList).");
}
