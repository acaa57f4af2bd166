/** One accessory as it is typed. */
export interface KitRow {
  name: string
  qty: string
  priceRs: string
  fitted: boolean
}

export const NEW_KIT_ROW: KitRow = { name: '', qty: '1', priceRs: '', fitted: false }

/** What is sent of the rows: one without a name was never filled in. */
export const sentKit = (rows: readonly KitRow[]) =>
  rows
    .filter(({ name }) => name.trim() !== '')
    .map(({ name, qty, priceRs, fitted }) => ({
      name: name.trim(),
      qty: Math.max(1, Number(qty) || 0),
      priceRs: priceRs.trim() || '0',
      fitted,
    }))
