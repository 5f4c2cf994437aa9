/*
 * Lays out a map web page with a sliding list of retailers over it, and keeps the two in step.
 * `useLocating` supplies the device's position and tells when the page accepts commands. The paged
 * list then queries around that position, or around the market's centre. Its rows go to the page
 * as markers, through a shared ref that the effects use once the page is ready, and again after a
 * later load. The list waits while a position may still arrive, so that it doesn't start around
 * one place and then move to another.
 */
import {
  type ReactElement,
  type ReactNode,
  type RefObject,
  useEffect,
  useEffectEvent,
  useRef,
  useState,
} from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Button } from '@/components/Button';
import { IconButton } from '@/components/IconButton';
import { images } from '@/components/images';
import { PagedList } from '@/components/lists/PagedList';
import { type PagedRows, usePagedList } from '@/components/lists/usePagedList';
import { Spinner } from '@/components/Loading';
import { Text } from '@/components/Text';
import { colors, floatingShadow, hp, type, wp } from '@/components/theme';
import { useOnReturn } from '@/components/useOnReturn';
import { type NearbyRetailer, type Position, positionOf, shownName } from '@/contract/locator';
import { useTexts } from '@/i18n/useTexts';
import { type PageHandle } from '@/platform/pageBridge';
import { WebPage } from '@/platform/webPage';
import { type PagedQueryDefinition } from '@/services/defineQuery';
import { config, market } from '@/services/markets';

import { Note, PositionNote } from './PositionNote';
import { handleHeight, SlidingPanel } from './SlidingPanel';
import { type Locating, useLocating } from './useLocating';

interface Props {
  /**
   * Sent to the page once it is ready, and again when a later permission request ends.
   */
  zoom: number;
  /** How long to wait for the device's position. */
  timeoutMs: number;
  /** Builds the query around the device's position, or the market's centre if that is unknown. */
  query: (around: Position, located: boolean) => PagedQueryDefinition<NearbyRetailer>;
  renderRow: (retailer: NearbyRetailer, place: number) => ReactElement;
  /** Renders the controls that float over the top of the map. */
  top: (list: PagedRows<NearbyRetailer>) => ReactNode;
  /** Shown above the rows. */
  note?: string;
  /** Replaces the default text for an empty list. */
  empty?: string;
  /**
   * Runs on a press of the locate button, before the new search starts. Automatic searches don't
   * call it.
   */
  onLocate?: () => void;
  /** The bottom safe area inset. */
  bottom?: number;
}

/** The map with the retailers' markers, and their list in a panel over it. */
export function RetailerMap({
  zoom,
  timeoutMs,
  query,
  renderRow,
  top,
  note,
  empty,
  onLocate,
  bottom = 0,
}: Props) {
  const { label, t } = useTexts();
  const insets = useSafeAreaInsets();
  const page = useRef<PageHandle>(null);
  const locating = useLocating(page, 'map', timeoutMs);
  const { position, stage, isSoonKnown, loads } = locating;
  // The spinner needs both `busy` and an unknown position, so the locate button stays usable while
  // a known position is being refreshed.
  const busy = stage === 'asking' || stage === 'finding';

  // Passing false holds the list back. If the wait ends without a position, the list starts around
  // the centre, and a position that arrives later changes the query.
  const list = usePagedList(
    !isSoonKnown && query(position ?? market().mapCentre, Boolean(position)),
  );
  useOnReturn(list.reload);
  // Without a position, distances are measured from the market's centre, so they are hidden.
  const rows = position ? list.rows : list.rows.map((row) => ({ ...row, distance: undefined }));

  // An effect event reads the current zoom and position without making them triggers, so a newly
  // found position doesn't reset the zoom. The centre is sent only while the position is unknown,
  // so the market's centre doesn't replace the user's place.
  const setMapOptions = useEffectEvent(() => {
    const { latitude: lat, longitude: lng } = market().mapCentre;
    page.current?.send({ call: 'map.setOptions', with: [{ zoom }] });
    if (!position) page.current?.send({ call: 'map.setOptions', with: [{ center: { lat, lng } }] });
  });
  // Reduced to a boolean so that the step from `finding` to `found` doesn't rerun the effect.
  const asking = stage === 'asking';
  useEffect(() => {
    if (loads > 0 && !asking) setMapOptions();
  }, [loads, asking]);

  // Depends on `list.rows` and not on `rows`, which is a new array on each render without a
  // position and would send the markers every time. While the list is loading, the page keeps its
  // old markers.
  useEffect(() => {
    if (loads === 0 || list.loading) return;
    page.current?.send(
      { set: 'locations', to: markersOf(list.rows) },
      { call: 'reloadMarkers' },
      { call: 'getCurrentLocation', with: [false] },
    );
  }, [loads, list.loading, list.rows]);

  // Infinity until the first layout, so that an unknown height doesn't limit `high`.
  const [height, setHeight] = useState(Infinity);
  const [notes, setNotes] = useState(0);
  // Counting the notes' measured height makes the lowered panel grow with them, instead of letting
  // them use up the space for the rows.
  const low = handleHeight + notes + hp(156) + bottom;
  // Never less than `low`, even on a very short screen. If `hp` returned its argument, with no
  // bottom inset and a top inset of 40, a height of 600 would give 600 - 40 - 76 = 484, while a
  // height of 700 would give 584 and be capped at 500.
  const high = Math.max(low, Math.min(hp(500) + bottom, height - insets.top - hp(76)));

  return (
    <View onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)} style={styles.page}>
      <View style={[styles.top, { top: insets.top + hp(14) }]}>{top({ ...list, rows })}</View>
      <View style={[styles.map, { marginBottom: low - wp(18) }]}>
        <MapPage page={page} listeners={locating.listeners} />
        {busy && !position ? (
          <View role="progressbar" aria-label={t('loading')} style={styles.locate}>
            <Spinner size={22} />
          </View>
        ) : (
          <IconButton
            label={label('locate')}
            picture={images.currentLocationIcon}
            size={24}
            onPress={() => {
              onLocate?.();
              void locating.locate();
            }}
            style={styles.locate}
          />
        )}
      </View>
      <SlidingPanel label={label('retailers')} low={low} high={high}>
        <View onLayout={({ nativeEvent }) => setNotes(nativeEvent.layout.height)}>
          {note && <Note>{note}</Note>}
          <PositionNote locating={locating} />
        </View>
        <PagedList
          manual
          list={{ ...list, rows }}
          renderItem={renderRow}
          empty={<Text style={styles.empty}>{empty ?? t('retailer_location.no_retailers')}</Text>}
          contentStyle={styles.rows}
        />
      </SlidingPanel>
    </View>
  );
}

const markersOf = (retailers: NearbyRetailer[]) =>
  retailers.flatMap((retailer) => {
    // A retailer without a position gets no marker but keeps its row, so there can be fewer
    // markers than rows.
    const place = positionOf(retailer);
    return place
      ? { lat: place.latitude, lng: place.longitude, retailer: shownName(retailer) }
      : [];
  });

interface MapPageProps {
  /**
   * Created by `RetailerMap` and filled by the web page. `useLocating` sends its commands through
   * the same ref.
   */
  page: RefObject<PageHandle | null>;
  listeners: Locating['listeners'];
}

/** Shows the programme's map page, or an error with a retry button if it fails to load. */
function MapPage({ page, listeners }: MapPageProps) {
  const { label } = useTexts();
  const [attempt, setAttempt] = useState(0);
  const [failed, setFailed] = useState(false);
  // A changed key makes React unmount the failed page and mount a new one, which loads from the
  // start.
  const again = () => {
    setFailed(false);
    setAttempt(attempt + 1);
  };
  return (
    <>
      <WebPage
        key={attempt}
        ref={page}
        url={config().mapUrl}
        title={label('map')}
        background={mapBackground}
        locates
        onMessage={listeners.onMessage}
        onLoad={() => {
          // Removes the error if the page loads after all. The listener then counts the load,
          // which starts the set-up delay before new commands.
          setFailed(false);
          listeners.onLoad();
        }}
        onError={() => setFailed(true)}
      />
      {failed && (
        <View role="alert" style={styles.error}>
          <Text style={styles.empty}>{label('noMap')}</Text>
          <Button kind="quiet" title={label('tryAgain')} onPress={again} />
        </View>
      )}
    </>
  );
}

/** The background colour while the map is loading. */
const mapBackground = '#f1efe9';

/**
 * The map reaches wp(18) under the panel, to fill the space behind its rounded corners. The locate
 * button adds the same amount to its bottom offset to stay clear of the panel.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: colors.page, flex: 1, overflow: 'hidden' },
  map: { flex: 1 },
  top: {
    left: 0,
    pointerEvents: 'box-none',
    position: 'absolute',
    right: 0,
    zIndex: 1,
  },
  locate: {
    alignItems: 'center',
    backgroundColor: colors.box,
    borderRadius: wp(14),
    bottom: wp(18) + hp(14),
    boxShadow: floatingShadow,
    height: wp(50),
    justifyContent: 'center',
    position: 'absolute',
    right: wp(14),
    width: wp(50),
  },
  rows: { paddingTop: 0 },
  empty: { ...type.body, paddingVertical: hp(20), textAlign: 'center' },
  error: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    backgroundColor: colors.page,
    justifyContent: 'center',
    padding: wp(20),
  },
});
