/** Reads printed text on a photo, on this device alone. */
export interface TextReader {
  /** The words with their boxes, as a table; the photo is turned by the angle first. */
  read: (photo: Uint8Array<ArrayBuffer>, turn: number) => Promise<string>
  close: () => Promise<void>
}
