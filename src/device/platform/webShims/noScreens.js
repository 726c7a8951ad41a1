// Without "react-native-screens" the stack navigator renders plain views.
module.exports = null;
