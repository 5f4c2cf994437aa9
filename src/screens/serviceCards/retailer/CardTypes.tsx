/*
 * Lists the card types of a store and leads to everything done with them: opening, issuing,
 * deleting and creating. The list is read again when the sheet closes and when the user returns to
 * this page. Deleting runs outside the component, from the question in askToDelete to the request
 * in remove, so it needs nothing from the page's state.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { cardTypes, deleteCardTemplate } from '@/api/serviceCards';
import { Button } from '@/components/Button';
import { IconButton } from '@/components/IconButton';
import { images } from '@/components/images';
import { PagedList } from '@/components/lists/PagedList';
import { usePagedList } from '@/components/lists/usePagedList';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { hp, type } from '@/components/theme';
import { useOnReturn } from '@/components/useOnReturn';
import { type ServiceCardTemplate } from '@/contract/serviceCards';
import { t, tCode } from '@/i18n';
import { useTexts } from '@/i18n/useTexts';
import { withLoading } from '@/services/loading';
import { goTo } from '@/services/navigation';
import { showError, showPrompt } from '@/services/prompt';
import { refresh } from '@/services/queries';
import { toResult } from '@/services/requestError';

import { CardTypeSheet } from './CardTypeSheet';
import { CardTypeRow } from './MyCard';

/** The types of cards that a store offers. */
export default function CardTypes() {
  const { t } = useTexts();
  const list = usePagedList(cardTypes());
  // The sheet is mounted only while this is true, so each opening starts with a blank design.
  const [adding, setAdding] = useState(false);
  const add = () => setAdding(true);
  // Runs both after a type was created and when the sheet is dismissed, so the list is refreshed
  // either way.
  const close = () => {
    setAdding(false);
    // If the response to the new type was lost, so may have been the list's.
    void refresh(cardTypes);
  };
  // Cards may have been issued on a page opened from here, which changes the counts in the rows.
  useOnReturn(list.reload);
  return (
    <Screen
      scroll={false}
      title={t('serviceCard.list.title')}
      tool={<IconButton label={t('addCardType.title')} picture={images.addCard} onPress={add} />}
      footer={
        <Button kind="quiet" icon={images.addCardType} title="Add a Card Type" onPress={add} />
      }
    >
      <PagedList
        list={list}
        empty={<Text style={styles.none}>{t('no_data')}</Text>}
        renderItem={(cardType) => (
          <CardTypeRow
            cardType={cardType}
            onOpen={() => goTo('RetailerServiceCardDetail', cardType)}
            onIssue={() => goTo('IssueCard', cardType)}
            onDelete={() => askToDelete(cardType)}
          />
        )}
      />
      {adding && <CardTypeSheet onClose={close} />}
    </Screen>
  );
}

/**
 * Uses the imported t, because hooks can't run outside a component. Inside CardTypes, the one from
 * useTexts shadows it.
 */
const askToDelete = ({ id, title }: ServiceCardTemplate) =>
  showPrompt({
    title: t('serviceCard.delete.title'),
    message: `${t('serviceCard.delete.confirm')}\n${title}`,
    confirm: { action: () => void remove(id) },
  });

async function remove(id: number) {
  const { error } = await toResult(withLoading(deleteCardTemplate(id)));
  if (!error) return;
  // These cases must come before the lookup of a reason: the type may already be deleted, or the
  // session is over, and a message that it can't be deleted would mislead.
  if (error.mayHaveArrived || error.sessionEnded) return showError(error);
  // A missing code is looked up as 'default', and a code without a text falls back to the general
  // message below.
  const reason = tCode('serviceCard.delete.code', error.code ?? 'default');
  showPrompt({ title: t('error'), message: reason ?? t('serviceCard.delete.code.default') });
}

const styles = StyleSheet.create({
  none: { ...type.lead, fontWeight: '600', marginTop: hp(220), textAlign: 'center' },
});
