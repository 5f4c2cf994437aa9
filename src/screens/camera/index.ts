// One piece of code for all of them: they share nearly all of it.
export { default as ExpoCamera } from './ExpoCamera';
export { default as MyAlbum } from './MyAlbum';
export { default as MyCamera } from './MyCamera';
export { default as MyScan } from './MyScan';
export { default as QRCodeScanner } from './QRCodeScanner';
