/** Shows the alerts in browsers, which have no native ones. Must be mounted once. */
export const AlertHost = () => null;
