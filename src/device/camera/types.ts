/** The app's camera permission, which pages in web views need. */
export type Camera = {
  hasPermission(): Promise<boolean>;
  requestPermission(): Promise<boolean>;
};
