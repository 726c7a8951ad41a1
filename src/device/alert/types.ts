export type AlertButton = { text?: string; style?: "default" | "cancel" | "destructive"; onPress?: () => void };

/** Shows an alert, by default with an "OK" button. */
export type ShowAlert = (title: string, message?: string, buttons?: AlertButton[]) => void;
