import type { DocType, DocumentRef } from '#/assistant/rules/preparedAction'
import type { Kind } from '#server/frame/kinds'
import type { Shop } from '#server/frame/shop'
import type { Asked } from '../Asked'
import type { Said } from '../words/said'
import { partyNamed } from './byName'

const own = (field: string): string => `json_extract(data, '$.${field}')`
const NAMED_PARTY = `(SELECT json_extract(party.data, '$.displayName') FROM records AS party
  WHERE party.business_id = :business AND party.kind = 'contact'
    AND party.id = json_extract(records.data, '$.contactId'))`
/** A day as it is written, or that of a moment in India. */
const dayOf = (field: string): string =>
  `CASE WHEN length(${field}) > 10 THEN date(${field}, '+330 minutes') ELSE ${field} END`
const BUYER = own('buyerSnapshot.displayName')
const PAYER = `coalesce(${NAMED_PARTY}, ${own('payerName')})`

type Shelf = readonly [kind: Kind, number: string, party: string, date: string, total?: string]

/** Where each kind of document keeps what the guide tells of it. */
const SHELVES: Readonly<Record<DocType, Shelf>> = {
  invoice: ['invoice', 'invoiceNumber', BUYER, 'invoiceDate'],
  estimate: ['estimate', 'estimateNumber', BUYER, 'estimateDate'],
  credit_note: ['creditNote', 'creditNoteNumber', BUYER, 'noteDate'],
  purchase_bill: ['purchaseBill', 'billNumber', own('vendorName'), 'billDate'],
  sales_order: ['salesOrder', 'orderNumber', own('customerName'), 'orderDate'],
  payment: ['payment', 'reference', PAYER, 'receivedAt', 'amountPaise'],
}

export type FoundDocument = DocumentRef & { status: string }

const CHOICES = 5

interface Sought {
  id?: string | null
  number?: string | undefined
  contactId?: string | undefined
}

const lettersOf = (text: string): string => text.toUpperCase().replaceAll(/[^A-Z0-9]/g, '')

/** "41" is the bill whose number ends in 41; a longer one is meant as it is printed. */
function isNumber(printed: string, said: string): boolean {
  if (!/^\d+$/.test(said)) return lettersOf(printed) === lettersOf(said)
  return Number(/(\d+)\D*$/.exec(printed)?.[1]) === Number(said) || lettersOf(printed) === said
}

/** The newest first; those that were cancelled are found by their number alone. */
export function findDocuments(
  shop: Shop,
  docType: DocType,
  { id = null, number, contactId }: Sought,
): FoundDocument[] {
  const [kind, numberField, party, date, total = 'totalPaise'] = SHELVES[docType]
  const printed = own(numberField)
  const rows = shop.rows<FoundDocument>(
    `SELECT id, coalesce(${printed}, '') AS number, ${party} AS partyName, ${dayOf(own(date))} AS date,
       ${own(total)} AS totalPaise, coalesce(${own('status')}, '') AS status
     FROM records WHERE business_id = :business AND kind = :kind
       AND (:id IS NULL OR id = :id)
       AND (:contactId IS NULL OR ${own('contactId')} = :contactId)
       AND (:digits IS NULL OR instr(${printed}, :digits) > 0)
     ORDER BY created_at DESC, rowid DESC LIMIT :limit`,
    {
      kind,
      id,
      contactId: contactId ?? null,
      digits: /\d+$/.exec(number ?? '')?.[0].replace(/^0+/, '') ?? null,
      limit: number ? -1 : CHOICES * 4,
    },
  )
  return rows
    .filter((row) => !number || isNumber(row.number, number))
    .filter(({ status }) => Boolean(number ?? id) || status.toUpperCase() !== 'CANCELLED')
    .slice(0, CHOICES)
}

const CHEQUE = /\bche(?:que|ck|k)\b|चेक|ચેક/iu

/** Which kind of document is spoken of: a bill, unless something else is named. */
export function docTypeIn(said: Said): DocType {
  if (said.has('quotation')) return 'estimate'
  if (/credit ?note|क्रेडिट ?नोट|ક્રેડિટ ?નોટ/iu.test(said.text)) return 'credit_note'
  // A cheque that the bank sent back undoes a payment, and no bill.
  if (CHEQUE.test(said.text) && !said.has('bill', 'purchase')) return 'payment'
  if (said.has('purchase')) return 'purchase_bill'
  if (said.has('order')) return 'sales_order'
  return said.has('bill') || !said.has('payment') ? 'invoice' : 'payment'
}

/** The number that was said, as it is printed or its last digits. */
export function numberIn({ facts, words }: Said): string | undefined {
  if (facts.document) return facts.document
  const found = words.find(({ millis, unit, isMoney }) => millis !== undefined && !unit && !isMoney)
  return found?.millis && found.millis % 1000 === 0 ? String(found.millis / 1000) : undefined
}

export interface SoughtDocument {
  docType: DocType
  number?: string | undefined
  party?: string | undefined
  isLast?: boolean
}

export interface DocumentFound {
  document: FoundDocument | null
  /** Where several could be meant. */
  others: readonly FoundDocument[]
  ask: 'sayNumber' | 'noDocument' | null
}

/** The one document that was meant: by its number, as the last one of somebody, or because it is on show. */
export function documentFor(asked: Asked, said: SoughtDocument): DocumentFound {
  const { docType, number, party, isLast = false } = said
  const contactId = party ? partyNamed(asked, party).one?.id : undefined
  const isOnShow = !number && !party && !isLast && docType === 'invoice' && asked.invoiceId
  // The last bill of somebody who is not clear is not the last bill of all.
  const isWhose = Boolean(party) && !contactId && !number
  const isSought = !isWhose && (Boolean(number ?? contactId) || isLast || isOnShow)
  const id = isOnShow ? asked.invoiceId : null
  const found = isSought ? findDocuments(asked.shop, docType, { id, number, contactId }) : []
  const [document = null, ...others] = found
  if (document && (others.length === 0 || isLast || isOnShow))
    return { document, others: [], ask: null }
  return { document: null, others: found, ask: isSought && !document ? 'noDocument' : 'sayNumber' }
}
