import { setBuild } from '@/services/markets';

import { isTyreQrCode, serialNumberOfQrCode } from './barcodeGateway';

const answer = (reply: unknown) => {
  const ask = jest.fn(async () => ({ json: async () => reply }) as Response);
  globalThis.fetch = ask;
  return ask;
};

const gateway = { url: 'https://gateway/Values?QRcode=', user: 'user_a', password: 'secret!' };

test('only "QR" and ten digits are a tyre’s QR code', () => {
  const codes = [
    'QR1234567890',
    'qR1234567890',
    'QR123456789',
    'QR12345678901',
    '1234567890',
    'ABC',
  ];
  expect(codes.map(isTyreQrCode)).toEqual([true, true, false, false, false, false]);
});

test('the credentials are sent to the gateway, and only over https', async () => {
  setBuild({ barcodeGateway: gateway });
  const ask = answer([{ Barcode: '1234567890' }]);
  expect(await serialNumberOfQrCode('QR1234567890')).toBe('1234567890');
  expect(ask).toHaveBeenCalledWith('https://gateway/Values?QRcode=QR1234567890', {
    headers: { Authorization: 'Basic dXNlcl9hOnNlY3JldCE=' },
  });
  setBuild({ barcodeGateway: { ...gateway, url: 'http://gateway/?QRcode=' } });
  await expect(serialNumberOfQrCode('QR1234567890')).rejects.toThrow('https');
  expect(ask).toHaveBeenCalledTimes(1);
});

test.each([[[]], [{ Barcode: '1234567890' }], [[{}]], [null]])(
  'a response without a serial number returns undefined: %j',
  async (reply) => {
    setBuild({ barcodeGateway: gateway });
    answer(reply);
    expect(await serialNumberOfQrCode('QR1234567890')).toBeUndefined();
  },
);

test('the request times out after 20 seconds', async () => {
  jest.useFakeTimers();
  setBuild({ barcodeGateway: gateway });
  globalThis.fetch = () => new Promise(() => undefined);
  const asked = expect(serialNumberOfQrCode('QR1234567890')).rejects.toMatchObject({
    kind: 'network',
  });
  jest.advanceTimersByTime(20_000);
  await asked;
  jest.useRealTimers();
});
