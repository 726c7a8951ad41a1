/** Whether a player's picture shows nobody: the service has a drawing for players without a photo. */
export const isPlayerImgPlaceholder = (url: string | null | undefined) => !url || url.includes("/0.png");
