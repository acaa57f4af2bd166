import { gstPaiseOf, type TaxedRecord } from '#/billing/taxLines'
import { eq } from '../clauses'
import { database, invoiceLines, invoices, payments } from '../database'
import { TAXATION_FIELDS } from '../fields/bill'
import { puller } from '../fields/Field'
import { SYNC_ERROR, SYNC_PENDING, SYNC_SYNCED } from '../schema'
import { ApiError } from '#/net/errors'
import { billSent } from './issuing'
import { isWaitingForBill } from './paymentWords'
import { ask, noteAnswered } from './unanswered'

export interface ServerBillLine extends TaxedRecord {
  gstRateBps: number
  taxableAmountPaise: number
  lineTotalPaise: number
  batchNo?: string | null
  batchExpDate?: string | null
}

/** A bill as the server has it. */
export interface ServerBill {
  id: string
  status: string
  invoiceNumber: string | null
  taxableAmountPaise?: number | null
  subtotalPaise?: number | null
  totalTaxPaise: number
  cessPaise?: number | null
  totalPaise: number
  roundOffPaise?: number | null
  tcsPaise?: number | null
  documentType?: string | null
  placeOfSupplyStateCode?: string | null
  reverseCharge?: boolean | null
  sellerSnapshot?: object | null
  lines?: readonly ServerBillLine[] | null
}

const taxationOf = puller(TAXATION_FIELDS)

/** Null when the server has no such bill. */
export async function readServerBill(serverId: string): Promise<ServerBill | null> {
  try {
    return await ask<ServerBill>(`/invoices/${serverId}`)
  } catch (error) {
    if (error instanceof ApiError && error.status === 404) return null
    throw error
  }
}

/** Issued here and cancelled since on another device, it has a number all the same. */
export const isFinal = ({ status, invoiceNumber }: ServerBill): boolean =>
  Boolean(invoiceNumber) && (status === 'ISSUED' || status === 'CANCELLED')

/** The bill is in the books: the phone takes over its number and the server's figures. */
export async function takeIssued(billId: string, issued: ServerBill): Promise<void> {
  if (!isFinal(issued)) throw new Error(`the server gave no number to bill ${billId}`)
  await database.write(async (block) => {
    await noteAnswered(block, billSent(billId))
    const bill = await invoices.find(billId)
    const now = Date.now()
    bill.update({
      invoice_number: issued.invoiceNumber,
      subtotal_paise: issued.taxableAmountPaise ?? issued.subtotalPaise ?? bill.subtotalPaise,
      tax_paise: issued.totalTaxPaise,
      cess_paise: issued.cessPaise ?? bill.cessPaise,
      total_paise: issued.totalPaise,
      round_off_paise: issued.roundOffPaise ?? 0,
      tcs_paise: issued.tcsPaise ?? 0,
      ...taxationOf({ ...issued }),
      is_estimate: false,
      sync_status: SYNC_SYNCED,
      sync_error: null,
      updated_at: now,
      ...(issued.status === 'CANCELLED' ? { deleted_at: now } : {}),
    })
    const rows = await invoiceLines.query(eq('invoice_id', billId)).fetch()
    // Both have the goods in their order, then the charges in theirs.
    const ordered = [...rows].sort((a, b) => Number(a.isCharge) - Number(b.isCharge))
    for (const [i, line] of (issued.lines ?? []).entries()) {
      ordered[i]?.update({
        gst_rate_bps: line.gstRateBps,
        line_subtotal_paise: line.taxableAmountPaise,
        line_tax_paise: gstPaiseOf(line),
        line_total_paise: line.lineTotalPaise,
        batch_no: line.batchNo ?? null,
        batch_exp_date: Date.parse(line.batchExpDate ?? '') || null,
      })
    }
    // Nothing was wrong with the money itself: it waited for this bill alone.
    const held = await payments
      .query(eq('invoice_id', billId), eq('sync_status', SYNC_ERROR), eq('deleted_at', null))
      .fetch()
    for (const payment of held) {
      if (isWaitingForBill(payment.syncError)) {
        payment.update({ sync_status: SYNC_PENDING, sync_error: null, updated_at: now })
      }
    }
  })
}
