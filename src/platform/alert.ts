import { Alert } from 'react-native';

export interface AlertBox {
  title: string;
  message?: string;
  button: string;
  /** In the browser it is set like the app's other words: whether those have the brand's typeface. */
  brandFont?: boolean;
  onClose?: () => void;
}

/** The system's own message box with one button, above whatever the app shows. */
export const showAlert = ({ title, message, button, onClose }: AlertBox) =>
  Alert.alert(title, message, [{ text: button, onPress: onClose }], { cancelable: false });
