/** The permission that a page in a web view needs before it can use the camera. */
export type Camera = {
  hasPermission(): Promise<boolean>;
  requestPermission(): Promise<boolean>;
};
