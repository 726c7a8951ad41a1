// What the theme kit and the stack navigator use of "react-native".
export { InteractionManager, StyleSheet, Text, TouchableOpacity, useWindowDimensions, View } from "react-native";
