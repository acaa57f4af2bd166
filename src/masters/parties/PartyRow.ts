/** One line of a list: a party of this phone, or one that only the server has. */
export interface PartyRow {
  /** The phone's own id, or the server's for a party that is not here. */
  id: string
  serverId: string | null
  name: string
  type: string | null
  phone: string | null
  gstin: string | null
  paymentTermsDays: number | null
  /** Has something that the server does not know yet. */
  local: boolean
  /** The rest of them is hidden from this member. */
  isNameOnly?: boolean
}
