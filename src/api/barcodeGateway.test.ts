import { setBuild } from '@/services/markets';

import { isTyreQrCode, serialNumberOfQrCode } from './barcodeGateway';

const mockResponse = (body: unknown) => {
  const fetchMock = jest.fn(async () => ({ json: async () => body }) as Response);
  globalThis.fetch = fetchMock;
  return fetchMock;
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
  const fetchMock = mockResponse([{ Barcode: '1234567890' }]);
  expect(await serialNumberOfQrCode('QR1234567890')).toBe('1234567890');
  expect(fetchMock).toHaveBeenCalledWith('https://gateway/Values?QRcode=QR1234567890', {
    headers: expect.objectContaining({ Authorization: 'Basic dXNlcl9hOnNlY3JldCE=' }),
  });
  setBuild({ barcodeGateway: { ...gateway, url: 'http://gateway/?QRcode=' } });
  await expect(serialNumberOfQrCode('QR1234567890')).rejects.toThrow('https');
  expect(fetchMock).toHaveBeenCalledTimes(1);
});

test.each([[[]], [{ Barcode: '1234567890' }], [[{}]], [null]])(
  'a response without a serial number returns undefined: %j',
  async (body) => {
    setBuild({ barcodeGateway: gateway });
    mockResponse(body);
    expect(await serialNumberOfQrCode('QR1234567890')).toBeUndefined();
  },
);

test('the request times out after 20 seconds', async () => {
  jest.useFakeTimers();
  setBuild({ barcodeGateway: gateway });
  globalThis.fetch = () => new Promise(() => undefined);
  const rejection = expect(serialNumberOfQrCode('QR1234567890')).rejects.toMatchObject({
    kind: 'network',
  });
  jest.advanceTimersByTime(20_000);
  await rejection;
  jest.useRealTimers();
});
