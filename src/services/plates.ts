/** A plate as the vehicle records keep it; two markets write it in two parts. */
export interface Plate {
  plateNumber: string;
  plateHead?: string;
  plateEnd?: string;
}

export const withoutBlanks = (text: string) => text.replace(/\s/g, '');

/** Full-width characters become plain ones; dashes and blanks go. Letters keep their case. */
export const japanesePlate = (text: string) =>
  withoutBlanks(
    text
      .replace(/[\uFF01-\uFF5E]/g, (wide) => String.fromCharCode(wide.charCodeAt(0) - 0xfee0))
      .replace(/[-ー−—]/g, ''),
  );

/** A part of a TW plate: up to four letters and digits. */
export const taiwanesePlatePart = (text: string) => text.replace(/\W/g, '').slice(0, 4);

/** A part of a TH plate: up to four consonants and digits. */
export const thaiPlatePart = (text: string) => text.replace(/[^\u0E01-\u0E2E0-9]/g, '').slice(0, 4);

export const joinedPlate = (head: string, end: string) =>
  head.trim().toUpperCase() + end.trim().toUpperCase();
