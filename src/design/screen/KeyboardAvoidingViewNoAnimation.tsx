import { KeyboardAvoidingView, type KeyboardAvoidingViewProps, type KeyboardEvent } from "react-native";

/** Members of React Native's view that its types leave out. */
type Members = {
  _keyboardEvent: KeyboardEvent | null;
  _bottom: number;
  _setBottom: (bottom: number) => void;
  _relativeKeyboardHeight: (keyboard: KeyboardEvent["endCoordinates"]) => Promise<number>;
};

const PlatformView = KeyboardAvoidingView as new (props: KeyboardAvoidingViewProps) => KeyboardAvoidingView & Members;

/** Makes room for the keyboard at once. React Native's own view animates it, which slides the content. */
export class KeyboardAvoidingViewNoAnimation extends PlatformView {
  _updateBottomIfNecessary = async () => {
    const bottom = this._keyboardEvent ? await this._relativeKeyboardHeight(this._keyboardEvent.endCoordinates) : 0;
    if (bottom !== this._bottom) this._setBottom(bottom);
  };
}
