/*
 * Builds the form definitions for a campaign's address and survey, using the texts of the
 * programme's market. Both builders return plain data that ends with the same submit button.
 */
import { type FormConfig, type FormField } from '@/contract/forms';

import { type Programme } from '../shared/programme';
import { campaignTexts } from './campaignTexts';

const required = ({ market }: Programme) => [
  { required: true, message: campaignTexts[market].missing },
];

const sendButton = ({ market }: Programme) => [
  { type: 'submit', label: campaignTexts[market].send, size: 'large' },
];

export function addressForm(programme: Programme): FormConfig {
  const { title, description, ...labels } = campaignTexts[programme.market].address;
  // Each text left besides the title and description becomes one required input under its own key,
  // so a label added to a market's address texts adds a field to its form.
  const fields = Object.entries(labels).map(([key, label]): FormField => ({
    component: 'input',
    key,
    label,
    validations: required(programme),
  }));
  return { title, description, fields, buttons: sendButton(programme) };
}

export function surveyForm(programme: Programme): FormConfig {
  const { title, question, answers, comment } = campaignTexts[programme.market].survey;
  // An answer's value is its place counted from 1, so the third answer is sent as 3 and reordering
  // the texts changes what a value means.
  return {
    title,
    fields: [
      {
        component: 'select',
        pickerType: 'MarvekHalfPicker',
        key: 'matters',
        label: question,
        options: answers.map((label, place) => ({ value: place + 1, label })),
        validations: required(programme),
      },
      { component: 'textarea', key: 'comment', label: comment },
    ],
    buttons: sendButton(programme),
  };
}
