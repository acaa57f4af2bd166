interface Member {
  role?: string | null
}

export const isOwner = (business: Member | null | undefined): boolean => business?.role === 'owner'

/** Whoever may see what the goods cost the shop: by their access boxes, and by the role until those are known. */
export const seesCost = (business: Member | null | undefined, boxes?: readonly string[]): boolean =>
  boxes?.includes('reports.read') ?? ['owner', 'admin', 'accountant'].includes(business?.role ?? '')

/** Whoever may change the business itself. */
export const runsBusiness = (business: Member | null | undefined): boolean =>
  ['owner', 'admin'].includes(business?.role ?? '')

/** Whose changes the server refuses, whatever their boxes. */
export const onlyLooks = (business: Member | null | undefined): boolean =>
  ['viewer', 'ca'].includes(business?.role ?? '')
