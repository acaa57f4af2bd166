export interface SharedFile {
  /** The address that the file's folder gives. */
  uri: string
  /** The name under which a browser saves it; a phone takes the file's own. */
  name: string
  mimeType: string
  /** The heading of the sheet in which the user picks an application. */
  title?: string
}
