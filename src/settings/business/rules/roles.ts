interface Member {
  role?: string | null
}

export const isOwner = (business: Member | null | undefined): boolean => business?.role === 'owner'

/** Whoever may see what the goods cost the shop. */
export const seesCost = (business: Member | null | undefined): boolean =>
  ['owner', 'admin', 'accountant'].includes(business?.role ?? '')

/** Whoever may change the business itself. */
export const runsBusiness = (business: Member | null | undefined): boolean =>
  ['owner', 'admin'].includes(business?.role ?? '')
