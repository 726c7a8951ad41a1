import { KeyboardAvoidingView, type KeyboardAvoidingViewProps, type KeyboardEvent } from "react-native";

/** The kit's own members, which its types leave out. */
type Members = {
  _keyboardEvent: KeyboardEvent | null;
  _bottom: number;
  _setBottom: (bottom: number) => void;
  _relativeKeyboardHeight: (keyboard: KeyboardEvent["endCoordinates"]) => Promise<number>;
};

const PlatformView = KeyboardAvoidingView as new (props: KeyboardAvoidingViewProps) => KeyboardAvoidingView & Members;

/**
 * Makes room for the keyboard at once: the kit's own view slides, and its content with it. Android needs it too: it
 * doesn't shrink the windows of apps that reach to the screen's edges, which all must.
 */
export class KeyboardAvoidingViewNoAnimation extends PlatformView {
  _updateBottomIfNecessary = async () => {
    const bottom = this._keyboardEvent ? await this._relativeKeyboardHeight(this._keyboardEvent.endCoordinates) : 0;
    if (bottom !== this._bottom) this._setBottom(bottom);
  };
}
