/*
 * Shows one person form for two tasks, adding an employee and editing one, chosen by the route
 * params. Both send what the form collected and go back to the employee list when the request
 * succeeds. Adding goes through `useSubmitOnce`, with a lookup for the new entry, while editing is
 * a plain blocking request.
 */
import { addEmployee, employees, updateEmployee } from '@/api/account';
import { lookUpNewEntry } from '@/flow/lookUp';
import { useSubmitOnce } from '@/flow/useSubmitOnce';
import { useTexts } from '@/i18n/useTexts';
import { withLoading } from '@/services/loading';
import { backTo } from '@/services/navigation';
import { showError } from '@/services/prompt';
import { getErrorMessage, isRefused } from '@/services/requestError';
import { type RouteParams, type RouteProps } from '@/services/routes';

import { employeeForm } from '../forms/descriptions';
import { type Filled, PersonForm } from '../forms/PersonForm';

/** Adds an employee, or edits the one given in the route params. */
export default function EmployeeForm({ route: { params } }: RouteProps<'CreateSubAccount'>) {
  // The check is for undefined alone, so an id that is merely falsy still opens the edit form.
  return params?.subAccountId === undefined ? <Add /> : <Edit {...params} />;
}

const backToList = () => backTo('MyEmployee');

function Add() {
  const { t } = useTexts();
  const submitOnce = useSubmitOnce('employee');
  const add = ({ email, name, phone, code }: Filled) =>
    submitOnce({
      subject: phone,
      entries: { email, name },
      // The lookup below finds the new employee by phone in the loaded list, so it must use the
      // same number as this request.
      send: () => addEmployee({ email, name, phone, code }),
      lookUp: lookUpNewEntry(
        async () => (await employees().load()).filter((employee) => employee.phone === phone),
        ({ id }) => id,
      ),
      onDone: backToList,
      errorPrompt: (error) => ({
        message: getErrorMessage(error, t('create_sub_account.account_exist')),
      }),
    });
  return <PersonForm description={employeeForm('add')} onSave={add} />;
}

function Edit(params: NonNullable<RouteParams['CreateSubAccount']>) {
  const { t } = useTexts();
  const {
    subAccountId,
    subAccountname: name,
    subAccountemail: email,
    subAccountphone: phone,
  } = params;
  // These parameters are the edited values and hide the stored ones of the same name. The id isn't
  // in the form, so it comes from the route. Passing both handlers to one `then` keeps an error in
  // `backToList` from being shown as a failed update.
  const save = ({ code, email, name, phone }: Filled) =>
    withLoading(updateEmployee({ code, email, name, phone, subAccountId }), {
      blocking: true,
    }).then(backToList, (error: unknown) =>
      showError(error, isRefused(error) ? t('create_sub_account.update_fail') : undefined),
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
