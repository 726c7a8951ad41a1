export type AlertButton = { text?: string; style?: "default" | "cancel" | "destructive"; onPress?: () => void };

/** Shows the system's alert. By default it has an "OK" button. */
export type ShowAlert = (title: string, message?: string, buttons?: AlertButton[]) => void;
