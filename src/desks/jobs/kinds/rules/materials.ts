import { trk } from '#/i18n/tr'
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

const QUANTITY = /^\d{1,9}(\.\d{1,3})?$/

/** What is sent, or what is wrong with it, in English. */
export function materialsBody(rows: readonly MaterialRow[]): {
  materials: JobMaterial[]
  problem: string | null
} {
  const materials: JobMaterial[] = []
  for (const { productId, quantity: typed } of rows) {
    const quantity = typed.trim()
    if (!productId && !quantity) continue
    const problem = !productId
      ? trk('Pick the paper or ink from your items')
      : QUANTITY.test(quantity) && Number(quantity) > 0
        ? null
        : trk('Type how much was used, more than zero (up to 3 decimals)')
    if (problem !== null) return { materials: [], problem }
    materials.push({ productId, quantity })
  }
  return { materials, problem: null }
}
