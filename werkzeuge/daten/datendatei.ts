// Wie eine Datendatei des Spiels geschrieben wird.

/**
 * Ein einziges Zeichen jenseits von Latin-1 verdoppelte im Browser den Speicher der ganzen Datei und die Zeit, sie zu lesen:
 * Darum stehen die wenigen maskiert da.
 */
export const alsDatendatei = (json: string): string =>
  `${json.replace(/[\u0100-\uffff]/g, (zeichen) => `\\u${zeichen.charCodeAt(0).toString(16).padStart(4, "0")}`)}\n`;
