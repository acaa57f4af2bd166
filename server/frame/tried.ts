import { Refusal } from './refusal'
import type { Shop } from './shop'

/**
 * For one of many things, such as the bills of a month: one that is refused leaves nothing behind, not even the
 * number that it was given, and stops none of the others. Then this gives the sentence of the refusal.
 */
export function tried<Result>(shop: Shop, work: () => Result): Result | string {
  try {
    return shop.db.part(work)
  } catch (error) {
    if (!(error instanceof Refusal)) throw error
    return error.message
  }
}
