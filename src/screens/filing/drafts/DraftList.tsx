/*
 * Shows saved drafts as cards and leaves the differences between kinds of draft to its props:
 * where the rows come from, how one is removed, which labels are used and what Continue does. The
 * searched plate is state here and goes into `drafts`, which returns the query for the paged list.
 * Deleting goes through a question first, and a failure ends in a prompt while the list stays as
 * it is. The list also reloads when the user returns to the screen.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { Card } from '@/components/Card';
import { IconButton } from '@/components/IconButton';
import { images } from '@/components/images';
import { joinWithSpaces } from '@/components/joinText';
import { PagedList } from '@/components/lists/PagedList';
import { SearchField } from '@/components/lists/SearchField';
import { usePagedList } from '@/components/lists/usePagedList';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { colors, hp, minTouchSize, type, wp } from '@/components/theme';
import { useOnReturn } from '@/components/useOnReturn';
import { type Id } from '@/contract/read';
import { type DraftRow } from '@/contract/registration';
import { useTexts } from '@/i18n/useTexts';
import { type PagedQueryDefinition } from '@/services/defineQuery';
import { withLoading } from '@/services/loading';
import { showPrompt } from '@/services/prompt';
import { getErrorMessage, toResult } from '@/services/requestError';

import { filingRules } from '../markets';

interface Props<Row> {
  /** The text key prefixes for the screen's title and for the labels on a card. */
  titles: 'my_registartions_draft' | 'my_cases_draft';
  /**
   * Separate from `titles`, because the retailer's registration drafts share the title texts with
   * the owner's but have their own labels.
   */
  lines: 'my_registartions_draft' | 'my_cases_draft' | 'my_registrations_draft_retailer';
  /**
   * Called on each render with the current plate, which is an empty string before a search.
   */
  drafts: (plate: string) => PagedQueryDefinition<Row>;
  /**
   * Has to reject on failure, since `deleteDraft` learns of errors only through the promise. The
   * resolved value is ignored.
   */
  remove: (id: Id) => Promise<unknown>;
  /** The placeholder for a value that the draft doesn't have yet. */
  blank: string;
  /**
   * Without it the question is shown with an undefined title.
   */
  deleteTitle?: string;
  /** Set if drafts can't be continued. A `dim` button can still be pressed, to show the reason. */
  closed?: 'disabled' | 'dim' | false;
  /**
   * Called for a 'dim' button too, so with that setting the handler itself must explain the reason
   * instead of opening the draft.
   */
  onContinue: (draft: Row) => void;
}

/** A list of saved drafts, which can be searched by plate, deleted or continued. */
export function DraftList<Row extends DraftRow>(props: Props<Row>) {
  const { titles, lines, drafts, remove, blank, deleteTitle, closed, onContinue } = props;
  const { t } = useTexts();
  const [plate, setPlate] = useState('');
  const list = usePagedList(drafts(plate));
  // A draft may have been changed or finished on the screen that Continue opened, so the rows are
  // fetched again on return.
  useOnReturn(list.reload);

  const deleteDraft = async (id: Id) => {
    // `toResult` turns a rejection into an `error` value, so this function doesn't throw when
    // `remove` fails and callers can drop its promise.
    const { error } = await toResult(withLoading(remove(id)));
    // Success needs no message, and an ended session gets no prompt from here.
    if (!error || error.sessionEnded) return;
    // A business error means that the service answered and rejected the deletion, so the draft's
    // own failure text fits. Other errors, such as an unreachable service, get their general
    // message.
    const message = error.isBusinessError
      ? t('my_registartions_draft.delete_fail')
      : getErrorMessage(error);
    showPrompt({ title: t('error'), message });
  };

  // The second line of the message identifies the draft. With the plate 'AAA1' and no name or
  // phone it is just 'AAA1'.
  const askToDelete = ({ id, plateNumber, customerName, phone }: Row) =>
    showPrompt({
      title: deleteTitle,
      message: `${t('my_registartions_draft.delete_confirm')}\n${joinWithSpaces(plateNumber, customerName, phone)}`,
      confirm: { action: () => void deleteDraft(id) },
    });

  // `||` rather than `??`, so an empty string gets the placeholder as well. With the blank '/', a
  // missing phone under the label 'Mobile' reads 'Mobile: /'.
  const line = (name: string, value?: string) => `${name}: ${value || blank}`;

  return (
    <Screen scroll={false} title={t(`${titles}.${filingRules().draftsTitle}`)}>
      <SearchField
        placeholder={t('my_registartions.vehicle_plate')}
        value={plate}
        onChange={setPlate}
        onRepeat={list.refresh}
        onLeave="search"
      />
      <PagedList
        list={list}
        renderItem={(draft) => (
          <Card
            title={line(t('my_registartions.vehicle_plate'), draft.plateNumber)}
            aside={
              <IconButton
                label={t('my_registartions_draft.delete')}
                picture={images.deleteIcon}
                onPress={() => askToDelete(draft)}
                style={styles.delete}
              />
            }
          >
            <View style={styles.body}>
              <View style={styles.lines}>
                <Text style={styles.line}>{line(t(`${lines}.customer`), draft.customerName)}</Text>
                <Text style={styles.line}>{line(t(`${lines}.mobile`), draft.phone)}</Text>
              </View>
              <Button
                title={t('continue')}
                disabled={closed === 'disabled'}
                onPress={() => onContinue(draft)}
                style={[styles.button, closed && styles.closed]}
              />
            </View>
          </Card>
        )}
      />
    </Screen>
  );
}

/**
 * The `closed` style greys Continue for both 'disabled' and 'dim', so the two look alike in
 * background while only 'disabled' blocks the press.
 */
const styles = StyleSheet.create({
  // Keeps the full touch target without making the card's header taller.
  delete: { margin: -minTouchSize / 4 },
  // A button with a long label wraps below the lines, so that they don't break.
  body: {
    alignItems: 'center',
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: wp(10),
    justifyContent: 'flex-end',
  },
  lines: { flexGrow: 1, flexShrink: 1, gap: hp(6) },
  line: { ...type.note, color: colors.soft },
  button: { maxWidth: '100%', minHeight: minTouchSize },
  closed: { backgroundColor: colors.grey },
});
