/** Replaces the version of `Animated` for tests, which no build uses. */
export default undefined;
