import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { FormConfig, type FormValues } from '@/contract/forms';

import { DynamicForm } from './DynamicForm';

const config: FormConfig = {
  title: 'Survey',
  fields: [
    {
      component: 'input',
      key: 'name',
      label: 'Name',
      validations: [{ required: true, message: 'Your name, please' }],
    },
    {
      component: 'radio',
      key: 'gift',
      label: 'Gift',
      buttonStyle: 'outline',
      optionType: 'single_image_with_label',
      options: [
        { value: 1, label: 'Cap' },
        { value: 2, label: 'Mug' },
      ],
    },
  ],
  buttons: [{ type: 'submit', label: 'Send' }],
};

const send = jest.fn();

function Holder({ start = {}, readOnly }: { start?: FormValues; readOnly?: boolean }) {
  const [values, setValues] = useState(start);
  return (
    <DynamicForm
      config={config}
      values={values}
      onChange={setValues}
      onSubmit={send}
      readOnly={readOnly}
    />
  );
}

const press = (name: string) => fireEvent.press(screen.getByLabelText(name));

beforeEach(() => void jest.clearAllMocks());

it('submits all values, including prefilled ones, once they are valid', () => {
  render(<Holder start={{ code: 7 }} />);
  press('Send');
  expect(screen.getByLabelText('Name')).toHaveProp('aria-invalid', true);
  expect(send).not.toHaveBeenCalled();

  fireEvent.changeText(screen.getByLabelText('Name'), ' Ann ');
  press('Cap');
  press('Mug');
  press('Mug');
  press('Send');
  expect(send).toHaveBeenCalledWith({ code: 7, name: ' Ann ', gift: null });
});

it('offers and sends options whose values are true and false', () => {
  const options = [
    { value: true, label: 'Yes' },
    { value: false, label: 'No' },
  ];
  const radio = { ...config.fields![1], options };
  const select = { component: 'select', key: 'again', label: 'Again', options };
  const read = FormConfig({ fields: [radio, select] }, 'lenient');
  render(<DynamicForm config={read} values={{ again: false }} onChange={send} />);
  expect(screen.getByRole('combobox')).toHaveTextContent('No');
  press('Yes');
  expect(send).toHaveBeenCalledWith({ again: false, gift: true });
});

it('shows a field’s error on blur', () => {
  render(<Holder />);
  fireEvent(screen.getByLabelText('Name'), 'blur');
  screen.getByText('Your name, please');
});

it('shows submitted values read-only', () => {
  render(<Holder readOnly start={{ name: 'Ann', gift: 1 }} />);
  expect(screen.getByDisplayValue('Ann').props.editable).toBe(false);
  expect(screen.getByRole('radio', { name: 'Cap', checked: true })).toBeDisabled();
  expect(screen.queryByLabelText('Send')).toBeNull();
});
