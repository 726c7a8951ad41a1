/** Pages see the name of the frame that they are in. */
export const frameName = "web-view";
