/*
 * Shows the camera in a `<video>` element and takes both photos and barcode scans from its current
 * frame. One effect opens the stream and publishes its track, a second applies light and zoom to
 * that track, and a third runs the scan loop while `onCode` is given. Each asynchronous step can
 * finish after its effect was cleaned up, so the effects keep a `closed` flag and check it after
 * waiting. The functions at the end handle the permission, separately from the component.
 */
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';

import { type CameraAbilities, type CameraAccess, type CameraProps } from './camera';
import { loadDecoder, readPixels } from './codeReader.web';
import { trackPhoto } from './userData';

/** TypeScript's DOM types lack `torch` and `zoom`, which mobile browsers support. */
type Capabilities = MediaTrackCapabilities & {
  torch?: boolean;
  zoom?: { min: number; max: number };
};
type Settings = MediaTrackConstraintSet & { torch?: boolean; zoom?: number };

const capabilitiesOf = (track: MediaStreamTrack): Capabilities => track.getCapabilities?.() ?? {};

export function Camera({
  ref,
  facing = 'back',
  flash = 'off',
  zoom = 0,
  onCode,
  onReady,
  onError,
}: CameraProps) {
  const video = useRef<HTMLVideoElement>(null);
  const [track, setTrack] = useState<MediaStreamTrack>();
  // Effect events call the latest callbacks without being dependencies, so a parent that passes
  // new functions on each render doesn't restart the camera.
  const ready = useEffectEvent((abilities: CameraAbilities) => onReady?.(abilities));
  const failed = useEffectEvent((error: unknown) => onError?.(String(error)));
  // Returns a function that reports the code instead of reporting it at once, so the loop can
  // first check that it is still wanted. Finding no code also returns a function; only a failure
  // to decode rejects.
  const read = useEffectEvent(async () => {
    const pixels = onCode && video.current && frame(video.current, 1280);
    const code = pixels && (await readPixels(pixels));
    return () => code && onCode?.(code);
  });

  useEffect(() => {
    let closed = false;
    let stream: MediaStream | undefined;
    const close = () => {
      closed = true;
      stream?.getTracks().forEach((each) => each.stop());
    };
    const open = async () => {
      stream = await navigator.mediaDevices.getUserMedia({
        video: {
          facingMode: facing === 'front' ? 'user' : 'environment',
          width: { ideal: 1920 },
          height: { ideal: 1440 },
        },
      });
      // The effect may have been cleaned up while the user was answering the prompt, when `close`
      // had no stream to stop yet. Closing again stops the late stream; otherwise the camera would
      // stay on.
      if (closed || !video.current) return close();
      const [opened] = stream.getVideoTracks();
      video.current.srcObject = stream;
      await video.current.play();
      const { torch, zoom: range } = capabilitiesOf(opened);
      // Counted after the stream has opened, because browsers may not list every camera before
      // access is granted.
      const cameras = (await devices()).length;
      if (closed) return;
      setTrack(opened);
      ready({ light: Boolean(torch), zoom: Boolean(range), facing: cameras > 1 });
    };
    open().catch((error) => !closed && failed(error));
    return close;
  }, [facing]);

  // The light stays on for `on` as well as `torch`, and `auto` counts as off.
  const torch = flash === 'on' || flash === 'torch';
  useEffect(() => {
    if (!track) return;
    const capabilities = capabilitiesOf(track);
    // Includes only what the track supports. The zoom of 0 to 1 is mapped onto the device's range:
    // with a minimum of 1 and a maximum of 5, 0.25 gives 1 + 0.25 × 4 = 2.
    const settings: Settings = {
      ...(capabilities.torch && { torch }),
      ...(capabilities.zoom && {
        zoom: capabilities.zoom.min + zoom * (capabilities.zoom.max - capabilities.zoom.min),
      }),
    };
    // This rejects while the camera is closing, which is harmless.
    track.applyConstraints({ advanced: [settings] }).catch(() => undefined);
  }, [track, torch, zoom]);

  // The effect depends on this boolean and not on `onCode`, so a new callback doesn't restart the
  // loop.
  const scans = onCode !== undefined;
  useEffect(() => {
    if (!scans) return;
    let closed = false;
    let timer: ReturnType<typeof setTimeout>;
    const scanFrame = async () => {
      const emit = await read().catch(() => undefined);
      if (closed) return;
      emit?.();
      // Scheduled only after the previous frame is done, so slow decoding can't pile up. After a
      // failure, such as a decoder that didn't load, it waits 2 seconds before trying again.
      timer = setTimeout(scanFrame, emit ? 120 : 2000);
    };
    // Starts the download before the video has a frame. An error can be ignored here, because
    // `read` loads the decoder again and meets it itself.
    void loadDecoder().catch(() => undefined);
    void scanFrame();
    return () => {
      closed = true;
      clearTimeout(timer);
    };
  }, [scans]);

  useImperativeHandle(ref, () => ({
    takePicture: async (quality) =>
      video.current ? photograph(video.current, quality) : undefined,
  }));

  return (
    <video
      ref={video}
      muted
      playsInline
      style={{
        height: '100%',
        // For a photo, show the whole frame. A scanner only needs to fill its window.
        objectFit: scans ? 'cover' : 'contain',
        position: 'absolute',
        transform: facing === 'front' ? 'scaleX(-1)' : undefined,
        width: '100%',
      }}
    />
  );
}

/** Draws the current video frame on a canvas, scaled down to at most `longest` pixels per side. */
function draw(video: HTMLVideoElement, longest = Infinity): CanvasRenderingContext2D | undefined {
  const { videoWidth, videoHeight } = video;
  // Before the first frame there is nothing to draw, so callers get undefined.
  if (!videoWidth || video.readyState < video.HAVE_CURRENT_DATA) return undefined;
  // Never enlarges: with `longest` at 1280, a frame of 1920 × 1440 becomes 1280 × 960, and a
  // smaller one keeps its size.
  const scale = Math.min(1, longest / Math.max(videoWidth, videoHeight));
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(videoWidth * scale);
  canvas.height = Math.round(videoHeight * scale);
  const context = canvas.getContext('2d', { willReadFrequently: longest < Infinity });
  context?.drawImage(video, 0, 0, canvas.width, canvas.height);
  return context ?? undefined;
}

function frame(video: HTMLVideoElement, longest: number): ImageData | undefined {
  const context = draw(video, longest);
  return context?.getImageData(0, 0, context.canvas.width, context.canvas.height);
}

/** A video frame has a fifth of a photo's pixels, so it needs a higher quality to stay legible. */
const minQuality = 0.7;

/**
 * Uses the frame at full size. A requested quality of 0.5 is raised to 0.7, while 0.9 is kept.
 */
function photograph(video: HTMLVideoElement, quality: number): Promise<string | undefined> {
  const canvas = draw(video)?.canvas;
  return new Promise((resolve) => {
    if (!canvas) return resolve(undefined);
    canvas.toBlob(
      (blob) => resolve(blob ? trackPhoto(URL.createObjectURL(blob)) : undefined),
      'image/jpeg',
      Math.max(quality, minQuality),
    );
  });
}

const devices = async () =>
  (await navigator.mediaDevices.enumerateDevices()).filter(({ kind }) => kind === 'videoinput');

export async function askForCamera(): Promise<CameraAccess> {
  // `mediaDevices` is undefined on pages that aren't served over HTTPS.
  if (!navigator.mediaDevices || (await devices()).length === 0) return 'none';
  const known = await permission();
  // Asks by opening the camera only if the answer is still open or the browser can't tell.
  if (known && known.state !== 'prompt') return known.state === 'granted' ? 'granted' : 'refused';
  try {
    const stream = await navigator.mediaDevices.getUserMedia({ video: true });
    // The stream served only to raise the prompt, and would keep the camera running.
    stream.getTracks().forEach((track) => track.stop());
    return 'granted';
  } catch (error) {
    return error instanceof DOMException && error.name === 'NotFoundError' ? 'none' : 'refused';
  }
}

/** Not every browser supports querying the camera permission. */
const permission = () => navigator.permissions?.query({ name: 'camera' }).catch(() => undefined);

export function whenCameraAllowed(listener: () => void): () => void {
  const controller = new AbortController();
  // If the caller unsubscribes before the query resolves, the signal is already aborted and no
  // listener is added. Where the query isn't supported, the listener is never called.
  void permission()?.then((status) =>
    status?.addEventListener('change', () => status.state === 'granted' && listener(), {
      signal: controller.signal,
    }),
  );
  return () => controller.abort();
}
