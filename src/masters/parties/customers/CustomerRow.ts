/** One line of the list: a party of this phone, or one that only the server has. */
export interface CustomerRow {
  /** The phone's own id, or the server's for a party that is not here. */
  id: string
  name: string
  phone: string | null
  gstin: string | null
  /** Has something that the server does not know yet. */
  local: boolean
}
