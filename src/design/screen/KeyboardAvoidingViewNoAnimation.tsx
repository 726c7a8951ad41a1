import { KeyboardAvoidingView, type KeyboardEvent } from "react-native";

/** Makes room for the keyboard at once: the kit's own view slides, and its content with it. */
export class KeyboardAvoidingViewNoAnimation extends KeyboardAvoidingView {
  // The kit's own members, which its types leave out.
  declare private _keyboardEvent: KeyboardEvent | null;
  declare private _bottom: number;
  declare private _setBottom: (bottom: number) => void;
  declare private _relativeKeyboardHeight: (keyboard: KeyboardEvent["endCoordinates"]) => Promise<number>;

  _updateBottomIfNecessary = async () => {
    const bottom = this._keyboardEvent ? await this._relativeKeyboardHeight(this._keyboardEvent.endCoordinates) : 0;
    if (bottom !== this._bottom) this._setBottom(bottom);
  };
}
