/** The party that stands for everybody who buys without a name. */
export const isWalkInParty = (
  party: { name: string; gstin?: string | null } | null | undefined,
): boolean =>
  Boolean(party) &&
  !party?.gstin &&
  /^walk[\s-]?in(\s+customer)?$/i.test((party?.name ?? '').trim())
