import { render, screen } from '@testing-library/react-native';

import { setLocale } from '@/i18n';

import { Text } from './Text';

test.each([
  ['en', 'Tyre', 20, { fontSize: 20, lineHeight: 26 }],
  ['th', 'DOT', 20, { lineHeight: 32 }],
  ['en', 'ผู้ซื้อ', 20, { lineHeight: 32 }],
  ['en', 'Small print', 9, { fontSize: 12 }],
])('in %s, "%s" of size %d can be read', async (locale, words, fontSize, style) => {
  await setLocale(locale);
  render(<Text style={{ fontSize }}>{words}</Text>);
  expect(screen.getByText(words)).toHaveStyle(style);
});
