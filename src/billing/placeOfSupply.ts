export type SupplyType = 'EXPORT' | 'SEZ'

export function stateOfGstin(gstin: string | null | undefined): string | null {
  return /^(\d{2})[a-z]/i.exec((gstin ?? '').trim())?.[1] ?? null
}

/** For a bill that names no place of supply of its own. */
export function placeOfSupplyFor(
  buyerGstin: string | null | undefined,
  sellerState: string,
  buyerState: string | null | undefined,
): string {
  const registeredIn = /^\d{2}/.exec((buyerGstin ?? '').trim())?.[0]
  return registeredIn ?? ((buyerState ?? '').trim() || sellerState)
}

/** An export, or a supply to a special economic zone, is inter-state even next door. */
export const isIntraStateSupply = (
  sellerState: string | null | undefined,
  placeOfSupply: string | null | undefined,
  supplyType?: SupplyType | null,
): boolean => !supplyType && Boolean(sellerState) && sellerState === placeOfSupply
