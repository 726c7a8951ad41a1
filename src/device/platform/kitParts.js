// In browsers the theme kit and the stack navigator get these for "react-native": see metro.config.js.
export { InteractionManager, StyleSheet, Text, TouchableOpacity, useWindowDimensions, View } from "react-native";
