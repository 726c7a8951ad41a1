/** Props that keep a component's text out of monitoring, for personal data. In browsers monitoring names presses by their text. */
export const hiddenFromMonitoring: object = { dataSet: { ddActionName: "private" } };
