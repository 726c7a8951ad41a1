export type AlertButton = { text?: string; style?: "default" | "cancel" | "destructive"; onPress?: () => void };

/** Shows the system's alert. Without buttons it has one that closes it. */
export type ShowAlert = (title: string, message?: string, buttons?: AlertButton[]) => void;
