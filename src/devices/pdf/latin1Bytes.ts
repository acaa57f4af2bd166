/** A text of single-byte characters, such as a PDF, as bytes. */
export const latin1Bytes = (text: string): Uint8Array =>
  Uint8Array.from(text, (character) => character.charCodeAt(0))
