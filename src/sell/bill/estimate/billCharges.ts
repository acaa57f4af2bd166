import type { BillCharge } from '#/billing/billCharge'
import { percentToBps } from '#/billing/typedFields'
import { rupeesToPaise } from '#/billing/units'
import type { ChargeRow } from '../draft/BillDraft'

/** The charges as the bill takes them; one without an amount counts for nothing. */
export const billCharges = (rows: readonly ChargeRow[]): BillCharge[] =>
  rows.map((row) => ({
    name: row.name,
    amountPaise: rupeesToPaise(row.amount) ?? 0,
    gstRateBps: percentToBps(row.rate) ?? 0,
    sacCode: row.sac || null,
    ...(row.pureAgent && {
      pureAgent: true,
      receiptNo: row.receiptNo ?? '',
      receiptAmountPaise: rupeesToPaise(row.receiptAmount ?? ''),
    }),
  }))
