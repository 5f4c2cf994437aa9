import { Camera as Permissions, CameraView } from 'expo-camera';
import { type Ref, useImperativeHandle, useRef } from 'react';
import { AppState, StyleSheet } from 'react-native';

import { codeKinds, type ScannedCode } from '@/contract/camera';

import { codeOf } from './codeReader';

export type Facing = 'back' | 'front';
export type Flash = 'off' | 'on' | 'auto' | 'torch';

/** What the camera in use can do. */
export interface CameraAbilities {
  light: boolean;
  zoom: boolean;
  /** There is another camera to switch to. */
  facing: boolean;
}

export interface CameraHandle {
  /** Resolves to the photo's file URI, or undefined if the camera returned none. */
  takePicture: (quality: number) => Promise<string | undefined>;
}

export interface CameraProps {
  ref?: Ref<CameraHandle>;
  facing?: Facing;
  flash?: Flash;
  /** From 0 (no zoom) to 1 (the device's maximum). */
  zoom?: number;
  /** Called on every detection, so repeatedly for the same code. */
  onCode?: (code: ScannedCode) => void;
  onReady?: (abilities: CameraAbilities) => void;
  onError?: (reason: string) => void;
}

const codesOfAllKinds = { barcodeTypes: codeKinds };

/** The camera preview. The camera runs while this component is mounted. */
export function Camera({ ref, facing, flash, zoom, onCode, onReady, onError }: CameraProps) {
  const camera = useRef<CameraView>(null);
  useImperativeHandle(ref, () => ({
    takePicture: async (quality) => (await camera.current?.takePictureAsync({ quality }))?.uri,
  }));
  return (
    <CameraView
      ref={camera}
      ratio="4:3"
      facing={facing}
      flash={flash === 'torch' ? 'off' : flash}
      enableTorch={flash === 'torch'}
      zoom={zoom}
      barcodeScannerSettings={onCode && codesOfAllKinds}
      onBarcodeScanned={onCode && ((found) => onCode(codeOf(found)))}
      onCameraReady={() => onReady?.({ light: true, zoom: true, facing: true })}
      onMountError={({ message }) => onError?.(message)}
      style={StyleSheet.absoluteFill}
    />
  );
}

export type CameraAccess = 'granted' | 'refused' | 'none';

export async function askForCamera(): Promise<CameraAccess> {
  const { granted } = await Permissions.requestCameraPermissionsAsync();
  return granted ? 'granted' : 'refused';
}

/** Calls the listener when the user returns to the app with the camera permission granted. */
export function whenCameraAllowed(listener: () => void): () => void {
  const subscription = AppState.addEventListener('change', async (state) => {
    if (state === 'active' && (await Permissions.getCameraPermissionsAsync()).granted) listener();
  });
  return () => subscription.remove();
}
