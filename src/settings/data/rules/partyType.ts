const TYPES = [
  ['BOTH', /both|customer.*(supplier|vendor)|(supplier|vendor).*customer/i],
  ['VENDOR', /supplier|vendor|creditor|purchase|seller/i],
  ['CUSTOMER', /customer|debtor|client|buyer|\bsales?\b/i],
] as const

export type PartyKind = (typeof TYPES)[number][0]

/** What a list says of a party, in whatever words: "Sundry Creditors" are suppliers. */
export const partyTypeIn = (cell: string): PartyKind | undefined =>
  TYPES.find(([, meant]) => meant.test(cell))?.[0]
