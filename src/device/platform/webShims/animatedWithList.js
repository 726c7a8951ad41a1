import { Animated, FlatList } from "react-native";

/** The tab view's bar is an animated list, which `noList.js` has removed from `Animated`. */
export default { ...Animated, FlatList: Animated.createAnimatedComponent(FlatList) };
