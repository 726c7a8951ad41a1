/** In a browser a list taken out of the page would come back at its top. */
export const detachInactiveScreens = false;
