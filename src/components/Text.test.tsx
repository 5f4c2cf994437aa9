/*
 * Renders `Text` and checks the size and line height it computes from the locale, the characters,
 * the requested size and the system's font scale.
 */
import { render, screen } from '@testing-library/react-native';
import { Dimensions, Platform } from 'react-native';

import { setLocale } from '@/i18n';

import { Text } from './Text';

// Size 20 gives 20 × 1.3 = 26, or 20 × 1.6 = 32 if the locale or the characters are Thai.
test.each([
  ['en', 'Tyre', 20, { fontSize: 20, lineHeight: 26 }],
  ['th', 'DOT', 20, { lineHeight: 32 }],
  ['en', 'ผู้ซื้อ', 20, { lineHeight: 32 }],
  ['en', 'Small print', 9, { fontSize: 12 }],
])(
  'in %s, "%s" at size %d gets a readable size and line height',
  async (locale, text, fontSize, style) => {
    await setLocale(locale);
    render(<Text style={{ fontSize }}>{text}</Text>);
    expect(screen.getByText(text)).toHaveStyle(style);
  },
);

// The limit cuts the system's scale of 2, so 1.5 gives 20 × 1.5 = 30 and 26 × 1.5 = 39.
test.each([
  [1, { fontSize: 20, lineHeight: 26 }],
  [1.5, { fontSize: 30, lineHeight: 39 }],
])(
  'on Android, text with a maximum scale of %d keeps its line height in proportion',
  (limit, style) => {
    const system = jest.replaceProperty(Platform, 'OS', 'android');
    Dimensions.set({ window: { ...Dimensions.get('window'), fontScale: 2 } });
    render(
      <Text maxFontSizeMultiplier={limit} style={{ fontSize: 20 }}>
        ?
      </Text>,
    );
    // Runs before the assertions, so that a failing one can't skip it.
    system.restore();
    expect(screen.getByText('?')).toHaveStyle(style);
    expect(screen.getByText('?')).toHaveProp('allowFontScaling', false);
  },
);
