// One module for the whole subject, because its screens share nearly all of their code: the
// browser build would put what several separate screens share into the start-up code.
export { default as ExpoCamera } from './ExpoCamera';
export { default as MyAlbum } from './MyAlbum';
export { default as MyCamera } from './MyCamera';
export { default as MyScan } from './MyScan';
export { default as QRCodeScanner } from './QRCodeScanner';
