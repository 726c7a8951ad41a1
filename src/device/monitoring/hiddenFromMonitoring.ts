/** Props for components that show personal data. In browsers, monitoring would name presses by the pressed text. */
export const hiddenFromMonitoring: object = { dataSet: { ddActionName: "private" } };
