/*
 * Shows the employees from a shared query and reloads them on return to the screen or on a pull to
 * refresh. Each row can open the edit form or ask for deletion, and the tool button opens the same
 * form empty. The button handlers stand outside the components, take what they need from the row's
 * employee, and record the press before they act.
 */
import { StyleSheet, View } from 'react-native';

import { deleteEmployee, employees } from '@/api/account';
import { IconButton } from '@/components/IconButton';
import { images } from '@/components/images';
import { joinWithSpaces } from '@/components/joinText';
import { NoRows } from '@/components/lists/notices';
import { Loaded } from '@/components/Loaded';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { wp } from '@/components/theme';
import { useOnReturn } from '@/components/useOnReturn';
import { type RetailerSubAccount } from '@/contract/session';
import { t } from '@/i18n';
import { useTexts } from '@/i18n/useTexts';
import { recordActivity } from '@/services/activity';
import { withLoading } from '@/services/loading';
import { goTo } from '@/services/navigation';
import { openLatest } from '@/services/openLatest';
import { showPrompt, showSubmitError } from '@/services/prompt';
import { useQuery } from '@/services/queries';
import { toRequestError } from '@/services/requestError';
import { userId } from '@/services/session';
import { useStayTime } from '@/services/useStayTime';

import { Menu, menu } from '../Menu';

/**
 * Used for both the stay time and the button presses, so the two are recorded under the same page.
 */
const sourcePage = 'my_employee';

/** Lists the retailer's employees, with buttons to add, edit and delete them. */
export default function Employees() {
  const { t } = useTexts();
  const list = useQuery(employees());
  const { reload } = list;
  useOnReturn(reload);
  useStayTime(sourcePage, 'relatedId');
  return (
    <Screen
      title={t('sub_account.title')}
      tool={
        <IconButton
          label={t('create_sub_account.title')}
          picture={images.plusLightIcon}
          onPress={add}
        />
      }
      background={images.imageBg}
      onRefresh={reload}
    >
      <Loaded query={list} showRefetchError fallbackMessage={t('get_data_fail')}>
        {(all) =>
          all.length === 0 ? (
            <NoRows query={list} />
          ) : (
            <Menu>
              {all.map((employee) => (
                <Row key={employee.id} employee={employee} />
              ))}
            </Menu>
          )
        }
      </Loaded>
    </Screen>
  );
}

function Row({ employee }: { employee: RetailerSubAccount }) {
  const { label } = useTexts();
  // The phone number stands in only for an undefined name; an empty string would be shown as it
  // is. The button labels include the name so that a screen reader can tell the rows apart.
  const { name = employee.phone } = employee;
  return (
    <View style={[menu.row, styles.row]}>
      <Text style={menu.title}>{name}</Text>
      <IconButton
        label={`${label('remove')}, ${name}`}
        picture={images.deleteLightIcon}
        onPress={() => askToDelete(employee)}
      />
      <IconButton
        label={`${label('edit')}, ${name}`}
        picture={images.editIcon}
        onPress={() => edit(employee)}
      />
    </View>
  );
}

const recordPress = (button: 'add' | 'edit' | 'delete') =>
  recordActivity({ sourcePage, detail: `click ${button} employee button`, relatedId: userId() });

function add() {
  recordPress('add');
  goTo('CreateSubAccount');
}

/**
 * The params come from the entry that `openLatest` hands to the callback, not directly from the
 * row. `EmployeeForm` edits rather than adds because `subAccountId` is set.
 */
function edit(employee: RetailerSubAccount) {
  recordPress('edit');
  return openLatest(employees(), employee, ({ id, name, email, phone }) =>
    goTo('CreateSubAccount', {
      subAccountId: id,
      subAccountname: name,
      subAccountemail: email,
      subAccountphone: phone,
    }),
  );
}

/**
 * Nothing is deleted until the prompt is confirmed. The `catch` handles a failed request, so the
 * discarded promise leaves no unhandled rejection. The `t` here is the imported one, since hooks
 * can't run outside a component.
 */
function askToDelete({ id, name, phone }: RetailerSubAccount) {
  recordPress('delete');
  showPrompt({
    title: t('sub_account.delete'),
    message: `${t('sub_account.delete_confirm')}\n${joinWithSpaces(name, phone)}`,
    confirm: { action: () => void withLoading(deleteEmployee(id)).catch(showDeleteError) },
  });
}

/**
 * A business error gets the specific text about deletion; other failures go to the general submit
 * error.
 */
function showDeleteError(error: unknown) {
  if (!toRequestError(error).isBusinessError) return showSubmitError(error);
  showPrompt({ title: t('error'), message: t('sub_account.delete_fail') });
}

/**
 * The panel has a padding of `wp(16)`, and the negative margin takes back 10 of it, so the last
 * button ends `wp(6)` from the panel's edge.
 */
const styles = StyleSheet.create({ row: { gap: wp(2), marginRight: -wp(10) } });
