import { cardOfflineWord } from '../rules/cardOfflineWord'
import type { BillBody, PurchaseBody } from '../rules/billBody'
import { GuideSaveError, type SaveContext } from '#/trade/rules/guide/guideSave'
import { createPurchaseBill, type PurchaseBill } from '#/documents/purchases/client'
import {
  createCreditNote,
  createEstimate,
  type CreditNote,
  type Estimate,
  issueCreditNote,
} from '#/documents/sales/client'
import {
  createServerInvoice,
  getServerInvoice,
  issueServerInvoice,
  type ServerInvoice,
  updateServerInvoice,
} from '#/documents/server-bills/client'
import { tr } from '#/i18n/tr'
import { ApiError, codeOf } from '#/net/errors'
import type { Keyed } from '#/net/requestHeaders'
import { findLocalInvoice } from '#/sell/bill/localFinders'
import type { ServerInvoice as IssuedBill } from '#/sell/issued/change/rules/issuedBill'
import type { EditBody } from '#/sell/issued/change/rules/quickEdit'
import { SYNC_SYNCED } from '#/store/schema'
import { syncNow } from '#/store/sync/syncNow'

/** The server may keep it as a draft, which `issueBill` then gives its number. */
export async function saveBill(
  body: BillBody,
  { online, keyed }: SaveContext,
): Promise<ServerInvoice> {
  // The bill editor makes one without the internet, too.
  if (!online) throw new GuideSaveError(cardOfflineWord('sale'), { needsForm: true })
  return createServerInvoice(body, keyed)
}

const isIssued = (error: unknown): boolean =>
  error instanceof ApiError && codeOf(error.details) === 'BILL_ISSUED'

/** @param began the version that was shown: what another device has changed since is not issued unseen */
export async function issueBill(
  id: string,
  began: string | undefined,
  keyed: Keyed,
): Promise<ServerInvoice> {
  const bill = await issueServerInvoice(id, {}, began, keyed).catch((error: unknown) => {
    // The first press did it, and its answer got lost.
    if (isIssued(error)) return getServerInvoice(id)
    throw error
  })
  void syncNow()
  return bill
}

export async function saveQuote(
  { tradeFields: _ofBills, ...body }: BillBody,
  { online, keyed }: SaveContext,
): Promise<Estimate> {
  if (!online) throw new GuideSaveError(cardOfflineWord('quotation'))
  return createEstimate(body, keyed)
}

export async function savePurchase(
  body: PurchaseBody,
  { online, keyed }: SaveContext,
): Promise<PurchaseBill> {
  if (!online) throw new GuideSaveError(cardOfflineWord('purchase'))
  return createPurchaseBill(body, keyed)
}

interface GoodsBack {
  invoiceId: string
  reason: string
  lines: readonly { originalInvoiceLineId: string; quantity: string }[]
}

/** A draft, which `issueReturn` books. */
export async function saveReturn(
  { invoiceId, reason, lines }: GoodsBack,
  { online, keyed }: SaveContext,
): Promise<CreditNote> {
  if (!online) throw new GuideSaveError(cardOfflineWord('credit_note'))
  return createCreditNote({ originalInvoiceId: invoiceId, reason: reason.trim(), lines }, keyed)
}

export async function issueReturn(
  id: string,
  began: string | undefined,
  keyed: Keyed,
): Promise<CreditNote> {
  const note = await issueCreditNote(id, began, keyed)
  void syncNow()
  return note
}

/** Whether this phone holds a change of the bill that the server has not seen. */
export async function hasUnsentChange(billId: string): Promise<boolean> {
  const here = await findLocalInvoice(billId).catch(() => null)
  return here !== null && here.syncState !== SYNC_SYNCED
}

export const unsentChange = (): string =>
  tr('This bill has a change on this phone that is not sent yet. Open it to finish.')

/** Undoes nothing that another device has changed since the bill was read. */
export async function saveBillEdit(
  { id, updatedAt }: Pick<IssuedBill, 'id' | 'updatedAt'>,
  body: EditBody,
  { online, keyed }: Pick<SaveContext, 'online' | 'keyed'>,
): Promise<ServerInvoice> {
  if (!online) {
    throw new GuideSaveError(tr('Changing a saved bill needs the internet. Nothing was changed.'))
  }
  if (await hasUnsentChange(id)) throw new GuideSaveError(unsentChange(), { needsForm: true })
  const bill = await updateServerInvoice(id, body, updatedAt ?? undefined, keyed).catch(
    (error: unknown) => {
      const isOld = error instanceof ApiError && codeOf(error.details) === 'BILL_CHANGED'
      throw isOld ? new GuideSaveError(error.message, { needsForm: true }) : error
    },
  )
  void syncNow()
  return bill
}
