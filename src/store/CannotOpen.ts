/** The records on this device cannot be used now. Whoever shows the message passes it to `tr`. */
export class CannotOpen extends Error {
  override name = 'CannotOpen'
}
