import { tdsRow } from '#/books/banking/rules/tdsSections'
import type { Shop } from '../../frame/shop'

interface Deducted {
  /** "2026-07" */
  month: string
  /** Who needs no TAN pays later than the rest, with a form for each payee in place of a return. */
  hasOwnForm: boolean
}

/**
 * The months in which the shop kept income tax back. A contractor who gave a declaration is told of, too, though he
 * was paid in full.
 */
export const deductedIn = (shop: Shop): Deducted[] =>
  shop
    .rows<{ month: string; section: string | null }>(
      `SELECT DISTINCT data ->> 'tdsSection' AS section,
         substr(coalesce(data ->> 'day', date(data ->> 'paidAt', '+330 minutes')), 1, 7) AS month
       FROM records WHERE business_id = :business AND kind IN ('supplierPayment', 'expense')
         AND data ->> 'voidedAt' IS NULL
         AND (data ->> 'tdsPaise' > 0 OR data ->> 'tdsDeclaration' IS NOT NULL)`,
    )
    .map(({ month, section }) => ({
      month,
      hasOwnForm: tdsRow(section ?? '')?.smallDuty === true,
    }))
