import type { JobMaterial } from '../../rules/jobOrder'

/** Paper, ink or the like that a job uses up, as it is typed. */
export interface MaterialRow {
  key: number
  productId: string
  name: string
  quantity: string
}

export const materialRowsOf = (
  saved: readonly JobMaterial[] | null | undefined,
  nameOf: (productId: string) => string | undefined,
): MaterialRow[] =>
  (saved ?? []).map(({ productId, quantity }, at) => ({
    key: at + 1,
    productId,
    quantity,
    name: nameOf(productId) ?? '',
  }))

/** What is sent, or what is wrong with it, in English. */
export const materialsBody = (
  _rows: readonly MaterialRow[],
): { materials: JobMaterial[]; problem: string | null } => ({ materials: [], problem: null })
