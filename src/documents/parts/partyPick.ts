/** A party that the server knows. */
export interface PartyPick {
  serverId: string
  name: string
}
