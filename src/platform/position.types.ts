/** Where this phone is, in degrees. */
export interface Position {
  latitude: number
  longitude: number
  /** In metres, as far as the phone knows. */
  accuracy: number | null
}
