/** Asks for the reason or the PIN that the server wants before a change. */
export function ConfirmChange() {
  return null
}
