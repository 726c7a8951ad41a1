import { Animated, FlatList } from "react-native";

/** For the tab view, whose tab bar is an animated list. */
export default { ...Animated, FlatList: Animated.createAnimatedComponent(FlatList) };
