import { Alert } from 'react-native';

export interface AlertBox {
  title: string;
  message?: string;
  button: string;
  /** Browser only: whether to use the brand font, to match the rest of the app. */
  brandFont?: boolean;
  onClose?: () => void;
}

/** Shows a native alert with one button, on top of everything else. */
export const showAlert = ({ title, message, button, onClose }: AlertBox) =>
  Alert.alert(title, message, [{ text: button, onPress: onClose }], { cancelable: false });
