/**
 * A chosen file, its whole content held in memory.
 */
export interface PickedFile {
  name: string
  bytes: Uint8Array<ArrayBuffer>
}
