/**
 * The state that an address is given on bills. It follows the GSTIN or the chosen state, so that it cannot
 * contradict the tax; a code that names no state, as of other territory, leaves what was typed.
 */
export function partyAddressState(
  gstin: string,
  chosenCode: string,
  typed: string,
  hasPlace: boolean,
  nameOf: (code: string) => string,
): string {
  const registered = gstin.trim()
  const code = registered.length === 15 ? registered.slice(0, 2) : chosenCode.trim()
  const name = code && hasPlace ? nameOf(code) : ''
  return name && name !== code ? name : typed.trim()
}
