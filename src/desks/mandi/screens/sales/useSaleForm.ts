import { formatPaise } from '#/billing/units'
import { todayIso } from '#/billing/calendarDay'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { sellMandiLot } from '#/desks/mandi/client'
import {
  quantityProblem,
  rateProblem,
  restOf,
  SALE,
  saleBody,
  type SoldFrom,
} from '#/desks/mandi/rules/saleEntry'
import type { MandiSale, MandiSaleBody } from '#/desks/mandi/types/sales'
import { tr, trf } from '#/i18n/tr'
import { said } from '#/net/said'

/** A sale as it is typed and saved, on a lot's page and on the auction floor. */
export const useSaleForm = (
  /** Null while none is chosen. */
  lot: SoldFrom | null,
  /** A sale that waits for a connection has no figures yet: it is told by what was sent. */
  onSold: (sale: MandiSale, sent: MandiSaleBody) => unknown,
  more: { stays?: readonly (keyof typeof SALE)[] } = {},
) =>
  useDeskForm({
    sends: `POST /mandi/lots/${lot?.id ?? 'none'}/sales`,
    fields: SALE,
    start: { ...(lot && restOf(lot)), saleDate: todayIso() },
    keeps: ['rateUnit', 'saleDate'],
    ...more,
    doing: tr('save this sale'),
    check: (sale) => {
      if (!lot) return tr('Choose the lot…')
      const problem = quantityProblem(lot, sale)
      if (problem) return `${tr(SALE.quantity.label)}: ${problem}`
      return said(rateProblem(lot, sale) ?? '') || null
    },
    send: async (_, keyed, typed) => {
      const body = saleBody(lot!, typed)
      const sale = await sellMandiLot(lot!.id, body, keyed)
      onSold(sale, body)
      return sale
    },
    tell: ({ quantity, unit, buyerName, amountPaise }) =>
      trf('{0} {1} to {2} for {3}', quantity, unit, buyerName ?? '—', formatPaise(amountPaise)),
  })
