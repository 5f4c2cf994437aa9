import { addEmployee, employees, updateEmployee } from '@/api/account';
import { useLastSend } from '@/flow/useLastSend';
import { useTexts } from '@/i18n/useTexts';
import { withLoading } from '@/services/loading';
import { backTo } from '@/services/navigation';
import { showFailure } from '@/services/prompt';
import { ask } from '@/services/queries';
import { isRefused } from '@/services/refusal';
import { type RouteParams, type RouteProps } from '@/services/routes';

import { employeeForm } from '../forms/descriptions';
import { type Filled, PersonForm } from '../forms/PersonForm';

/** Adds an employee, or changes the one whom the route names. */
export default function EmployeeForm({ route: { params } }: RouteProps<'CreateSubAccount'>) {
  return params?.subAccountId === undefined ? <Add /> : <Edit {...params} />;
}

const backToList = () => backTo('MyEmployee');

function Add() {
  const { t } = useTexts();
  const sendOnce = useLastSend();
  const add = ({ email, name, phone, code }: Filled) =>
    sendOnce({
      subject: phone,
      send: () => addEmployee({ email, name, phone, code }),
      lookUp: () => addedBefore({ email, name, phone }),
      onDone: backToList,
      onRefused: (refusal) => showFailure(refusal, t('create_sub_account.account_exist')),
    });
  return <PersonForm description={employeeForm('add')} onSave={add} />;
}

/** The employee whom an unanswered request has added, with what has been corrected in the form since. */
async function addedBefore(entries: Pick<Filled, 'email' | 'name' | 'phone'>) {
  const added = (await ask(employees())).find(({ phone }) => phone === entries.phone);
  if (added && (added.name !== entries.name || (added.email ?? '') !== entries.email)) {
    await updateEmployee({ ...entries, code: '', subAccountId: added.id });
  }
  return added;
}

function Edit(params: NonNullable<RouteParams['CreateSubAccount']>) {
  const { t } = useTexts();
  const {
    subAccountId,
    subAccountname: name,
    subAccountemail: email,
    subAccountphone: phone,
  } = params;
  const save = ({ code, email, name, phone }: Filled) =>
    withLoading(updateEmployee({ code, email, name, phone, subAccountId }), {
      lastSend: true,
    }).then(backToList, (failure: unknown) =>
      showFailure(failure, isRefused(failure) ? t('create_sub_account.update_fail') : undefined),
    );
  return (
    <PersonForm
      description={employeeForm('edit')}
      start={{ name, email, phone }}
      onFile={{ linkedPhone: phone, email }}
      onSave={save}
    />
  );
}
