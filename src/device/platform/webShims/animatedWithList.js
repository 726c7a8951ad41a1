import { Animated, FlatList } from "react-native";

/** For the tab bar, which is drawn as a list. */
export default { ...Animated, FlatList: Animated.createAnimatedComponent(FlatList) };
