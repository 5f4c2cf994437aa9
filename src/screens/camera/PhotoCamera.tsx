/*
 * Holds the state of one camera session: facing, flash, zoom, the abilities that the camera
 * reports and the photo taken. The viewfinder receives the settings and reports the abilities
 * through `onReady`; until then the shutter is disabled and the optional controls are absent.
 * Pressing the shutter stores the photo's URI, which lays the review over the viewfinder. From
 * there the user clears the photo to shoot again, hands it over through `onDone`, or leaves.
 */
import { type ComponentProps, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Icon } from '@/components/Icon';
import { IconButton } from '@/components/IconButton';
import { images } from '@/components/images';
import { Text } from '@/components/Text';
import { colors, hp, minTouchSize, tightScale, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { useBusy } from '@/components/useBusy';
import { useTexts } from '@/i18n/useTexts';
import {
  type CameraAbilities,
  type CameraAccess,
  type CameraHandle,
  type Facing,
  type Flash,
} from '@/platform/camera';

import { FlashControl } from './FlashControl';
import { PhotoReview } from './PhotoReview';
import { Viewfinder } from './Viewfinder';

interface Props {
  access: CameraAccess | 'pending';
  title?: string;
  quality: number;
  /**
   * Offered only if the camera reports a light. The flash starts as 'off' whatever this list
   * holds.
   */
  flashModes: readonly Flash[];
  /** Adds an album button, and moves the front/back switch to the top to make room. */
  onAlbum?: () => void;
  onClose: () => void;
  /** Resolves with an error message if the picture couldn't be handed over. */
  onDone: (uri: string) => Promise<string | undefined> | undefined;
}

/**
 * `zoom` goes to the viewfinder as it stands and isn't the factor in the name: '2X' sends 0.2.
 */
const zooms = [
  { name: '1X', zoom: 0 },
  { name: '2X', zoom: 0.2 },
  { name: '5X', zoom: 0.5 },
];

/** Takes one photo and shows it for review. */
export function PhotoCamera(props: Props) {
  const { label, t } = useTexts();
  const { access, title, quality, flashModes, onAlbum, onClose, onDone } = props;
  const insets = useSafeAreaInsets();
  // Filled by the camera inside the viewfinder, so it is null whenever no camera is mounted.
  const camera = useRef<CameraHandle>(null);
  const [can, setCan] = useState<CameraAbilities>();
  const [facing, setFacing] = useState<Facing>('back');
  const [flash, setFlash] = useState<Flash>('off');
  const [zoom, setZoom] = useState(0);
  // Also the switch for the review: a URI shows it, and undefined returns to shooting.
  const [photo, setPhoto] = useState<string>();
  const [busy, shoot] = useBusy(async () => {
    // Without a camera, `?.` skips the whole chain, including `catch`. That case and a failed shot
    // both give undefined, so the viewfinder stays and the user can press again.
    const uri = await camera.current?.takePicture(quality).catch(() => undefined);
    if (uri) setPhoto(uri);
  });

  // Shown in one of two places: at the top right if there is an album button, otherwise in the
  // right-hand slot of the bar. It is falsy until the camera reports `facing`, and then nothing is
  // drawn.
  const turn = can?.facing && (
    <RoundButton
      label={label('turnCamera')}
      picture={images.reverseCameraIcon}
      onPress={() => setFacing(facing === 'back' ? 'front' : 'back')}
    />
  );

  // The viewfinder stays mounted under the review, so facing, flash and zoom survive a retake. The
  // review's `key` gives a different URI a fresh error and busy state.
  return (
    <View style={styles.page}>
      <View style={[styles.stage, { marginTop: insets.top }]}>
        <Viewfinder
          ref={camera}
          access={access}
          facing={facing}
          // Turn the torch off while the user reviews the photo.
          flash={photo ? 'off' : flash}
          zoom={zoom}
          onReady={setCan}
        />
        <View style={styles.top}>
          <View style={styles.side}>
            {can?.light && <FlashControl modes={flashModes} mode={flash} onChange={setFlash} />}
          </View>
          {title && <Text style={styles.title}>{title}</Text>}
          <View style={[styles.side, styles.right]}>{onAlbum && turn}</View>
        </View>
        {can?.zoom && <ZoomSelector zoom={zoom} onChange={setZoom} />}
      </View>

      <View style={[styles.bar, { paddingBottom: insets.bottom }]}>
        <RoundButton label={label('close')} picture={images.deleteBtnIcon} onPress={onClose} />
        <Touchable
          label={label('takePhoto')}
          disabled={!can || busy}
          onPress={shoot}
          style={!can && styles.waiting}
        >
          <Icon source={images.circleIcon} size={72} />
        </Touchable>
        {onAlbum ? (
          <RoundButton
            label={t('MyCameraButtons.MyAlbum.name')}
            picture={images.photoAlbum}
            onPress={onAlbum}
          />
        ) : (
          <View style={styles.place}>{turn}</View>
        )}
      </View>

      {photo && (
        <PhotoReview
          key={photo}
          uri={photo}
          again={t('camera.retake')}
          onAgain={() => setPhoto(undefined)}
          onClose={onClose}
          onDone={onDone}
        />
      )}
    </View>
  );
}

/**
 * The props are spread last, so a caller's `size` or `style` replaces the default and isn't merged
 * with it.
 */
const RoundButton = (props: ComponentProps<typeof IconButton>) => (
  <IconButton size={26} style={styles.round} {...props} />
);

/** Three zoom levels. The selected one is a labelled ring, the others are dots. */
function ZoomSelector({ zoom, onChange }: { zoom: number; onChange: (zoom: number) => void }) {
  // The selection is an exact comparison, so `zoom` must be one of the listed values; any other
  // number would show three dots and no ring. The touch area has the same size for ring and dot,
  // so the row doesn't shift.
  return (
    <View role="radiogroup" style={styles.zooms}>
      {zooms.map((each) => (
        <Touchable
          key={each.name}
          role="radio"
          label={each.name}
          aria-checked={each.zoom === zoom}
          onPress={() => onChange(each.zoom)}
          style={styles.zoom}
        >
          {each.zoom === zoom ? (
            <View style={styles.ring}>
              <Text maxFontSizeMultiplier={tightScale} style={styles.zoomName}>
                {each.name}
              </Text>
            </View>
          ) : (
            <View style={styles.dot} />
          )}
        </Touchable>
      ))}
    </View>
  );
}

/**
 * `top` lies over the preview, and its `box-none` lets touches between the controls through. The
 * `side` boxes keep a minimum width even when empty, so that the title stays in the middle. `bar`
 * grows while `stage` can only shrink, so spare height goes to the bar.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: colors.camera, flex: 1 },
  stage: { flexShrink: 1, justifyContent: 'center', overflow: 'hidden' },
  top: {
    alignItems: 'flex-start',
    flexDirection: 'row',
    justifyContent: 'space-between',
    left: 0,
    padding: wp(12),
    pointerEvents: 'box-none',
    position: 'absolute',
    right: 0,
    top: 0,
  },
  side: { minWidth: minTouchSize },
  right: { alignItems: 'flex-end' },
  title: {
    ...type.body,
    flex: 1,
    lineHeight: minTouchSize,
    textAlign: 'center',
    textShadowColor: '#000',
    textShadowRadius: 6,
  },
  bar: {
    alignItems: 'center',
    flexDirection: 'row',
    flexGrow: 1,
    justifyContent: 'space-between',
    minHeight: hp(120),
    paddingHorizontal: wp(36),
  },
  place: { width: minTouchSize },
  round: { backgroundColor: colors.shade, borderRadius: minTouchSize / 2 },
  waiting: { opacity: 0.4 },
  zooms: { alignSelf: 'center', bottom: hp(8), flexDirection: 'row', position: 'absolute' },
  zoom: {
    alignItems: 'center',
    height: minTouchSize,
    justifyContent: 'center',
    width: minTouchSize,
  },
  ring: {
    alignItems: 'center',
    backgroundColor: colors.shade,
    borderColor: colors.text,
    borderRadius: 18,
    borderWidth: 1,
    height: 36,
    justifyContent: 'center',
    width: 36,
  },
  zoomName: type.small,
  dot: { backgroundColor: colors.text, borderRadius: 4, height: 8, width: 8 },
});
