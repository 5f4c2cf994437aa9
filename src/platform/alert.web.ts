/*
 * Builds a new dialog for each call and discards it afterwards, so calls share no state. The
 * button only closes the dialog; the `close` event then removes the element and calls `onClose`,
 * in that order, so the callback can open another alert.
 */
import { type AlertBox } from './alert';

const systemFonts = `-apple-system, BlinkMacSystemFont, 'Segoe UI', Roboto, Helvetica, Arial, sans-serif`;

const style = `
  dialog.alert { border: 0; border-radius: 14px; padding: 24px; width: min(300px, 80vw);
    background: #333; color: #fff; font: 16px/1.6 ${systemFonts}; text-align: center }
  dialog.alert::backdrop { background: rgb(0 0 0 / 60%) }
  dialog.alert h2 { font-size: 18px; margin: 0 0 8px }
  dialog.alert.brand { font-family: MarvekFont, ${systemFonts} }
  dialog.alert.brand h2 { font-family: MarvekFontBold, ${systemFonts}; font-weight: normal }
  dialog.alert p { color: rgb(255 255 255 / 70%); margin: 0 0 20px }
  dialog.alert button { border: 1px solid #ffa500; border-radius: 22px; background: none;
    color: #ffa500; font: inherit; min-width: 140px; height: 44px; cursor: pointer }
`;

/** Uses a styled modal `<dialog>`, because `window.alert` has no title or button label. */
export function showAlert({ title, message, button, brandFont, onClose }: AlertBox) {
  const dialog = document.createElement('dialog');
  dialog.className = brandFont ? 'alert brand' : 'alert';
  const add = (tag: string, text: string) => {
    const element = document.createElement(tag);
    // Set as text, so markup in a message is displayed literally.
    element.textContent = text;
    dialog.append(element);
    return element;
  };
  // The style sheet lives inside the dialog and disappears with it.
  add('style', style);
  add('h2', title);
  if (message) add('p', message);
  add('button', button).addEventListener('click', () => dialog.close());
  // Escape raises `cancel`, whose default action would close the dialog without the button.
  dialog.addEventListener('cancel', (event) => event.preventDefault());
  dialog.addEventListener('close', () => {
    dialog.remove();
    onClose?.();
  });
  // `showModal` throws on an element that isn't in the document yet.
  document.body.append(dialog);
  dialog.showModal();
}
