import { isDeepStrictEqual } from 'node:util'
import type { AccessBox } from '#/settings/team/rules/accessGrid'
import { fieldAt } from '#/trade/rules/fieldsAt'
import type { Call } from '../../frame/area'
import { deviceNamed } from '../devices/devices'
import { type Changed, nameOfAsker, tellOwner } from '../team/tellOwner'

export interface Change {
  /** A line's field says which line, counted from 1: "lines[2].quantity". */
  field: string
  from: unknown
  to: unknown
}

interface Version {
  kind: DocumentKind
  documentId: string
  version: number
  action: Action
  at: string
  userName: string
  deviceLabel: string | null
  reason: string | null
  changes: Change[]
}

/** Who sees a document sees its history: a supplier's bill tells what the goods cost. */
export const HISTORY_BOXES = {
  invoice: 'billing.read',
  payment: 'payments.read',
  estimate: 'billing.read',
  credit_note: 'billing.read',
  sales_debit_note: 'billing.read',
  consignment_note: 'billing.read',
  purchase_bill: 'purchases.read',
} as const satisfies Record<string, AccessBox>

type DocumentKind = keyof typeof HISTORY_BOXES

export const hasHistory = (kind: string): kind is DocumentKind => Object.hasOwn(HISTORY_BOXES, kind)

type Action = 'original' | 'edit' | 'cancel' | 'delete' | 'void' | 'allocate' | 'refund'

/** What people know a bill, its lines and a payment by; the rest follows from it. */
const TOLD = [
  'status',
  'contactId',
  'notes',
  'reason',
  'dueDate',
  'validUntil',
  'terms',
  'discountPaise',
  'taxableAmountPaise',
  'totalTaxPaise',
  'totalPaise',
  'amountPaise',
  'refundedPaise',
  'source',
  'receivedAt',
  'insurerPays',
  'vehicleNumber',
  // Of a supplier's bill.
  'vendorName',
  'vendorGstin',
  'billNumber',
  'itcDecision',
  // Of goods on their way.
  'lrDate',
  'fromPlace',
  'toPlace',
  'vehicleNo',
  'driverName',
  'goodsDescription',
  'packages',
  'weightKg',
  'freightPaise',
  'paymentBasis',
  'ewayBillNo',
]
const TOLD_OF_LINE = [
  'productId',
  'serviceItemId',
  'description',
  'quantity',
  'unitPricePaise',
  'discountBps',
  'gstRateBps',
  'lineTotalPaise',
  'serialNumbers',
]

const versions = (shop: Call['shop']) => shop.records<Version>('documentVersion')

const valuesOf = (record: object): Map<string, unknown> => new Map(Object.entries(record))

function changed(fields: readonly string[], before: object, after: object, at = ''): Change[] {
  const [old, now] = [valuesOf(before), valuesOf(after)]
  return fields.flatMap((field) => {
    const [from, to] = [old.get(field) ?? null, now.get(field) ?? null]
    return isDeepStrictEqual(from, to) ? [] : [{ field: at + field, from, to }]
  })
}

const boxesOf = (record: object): object => {
  const boxes = valuesOf(record).get('tradeFields')
  return typeof boxes === 'object' && boxes ? boxes : {}
}

/** What the shop's trade asks of a line, such as a ring's weight. What only follows from that is hidden. */
function changedBoxes(before: object, after: object, at: string): Change[] {
  const [old, now] = [boxesOf(before), boxesOf(after)]
  const asked = Object.keys({ ...old, ...now }).filter((key) => {
    const box = fieldAt('line', key)
    return box && !box.hidden
  })
  return changed(asked, old, now, at)
}

/** A line goes by its id: one that is taken off changes none of those below it. */
const lineKey = (line: object, at: number): unknown => valuesOf(line).get('id') ?? at

function changedLines(before: readonly object[], after: readonly object[]): Change[] {
  const old = new Map(before.map((line, at) => [lineKey(line, at), line]))
  const kept = new Set(after.map(lineKey))
  const gone = before.flatMap((line, at) =>
    kept.has(lineKey(line, at)) ? [] : [{ field: `lines[${at + 1}]`, from: line, to: null }],
  )
  const others = after.flatMap((line, at): Change[] => {
    const was = old.get(lineKey(line, at))
    const place = `lines[${at + 1}]`
    return was
      ? [...changed(TOLD_OF_LINE, was, line, `${place}.`), ...changedBoxes(was, line, `${place}.`)]
      : [{ field: place, from: null, to: line }]
  })
  return [...gone, ...others]
}

/** All that a document says, as it is kept. */
const contentOf = (document: object): unknown =>
  JSON.parse(JSON.stringify({ ...document, updatedAt: null }))

interface Document extends Changed {
  lines?: readonly object[]
}

/** Writes down who made a document what it is now, and tells the owner where the shop's rules want that. */
export function noteVersion(
  { shop, user }: Pick<Call, 'shop'> & { user?: Pick<Call['user'], 'name'> },
  kind: DocumentKind,
  action: Action,
  after: Document,
  {
    before,
    reason = null,
    isUsual = false,
  }: {
    before?: Document
    reason?: string | null
    /** What belongs to a document's usual way, such as taking its goods in, changes nothing that was finished. */
    isUsual?: boolean
  } = {},
): void {
  // A change whose answer got lost is sent again, and is no second one.
  if (before && isDeepStrictEqual(contentOf(before), contentOf(after))) return
  const documentId = after.id
  const userName = user?.name ?? nameOfAsker(shop)
  const changes = before
    ? [
        ...changed(TOLD, before, after),
        ...changed(['vehicleRegNo'], boxesOf(before), boxesOf(after)),
        ...changedLines(before.lines ?? [], after.lines ?? []),
      ]
    : []
  versions(shop).add({
    kind,
    documentId,
    version: versions(shop).count({ kind, documentId }) + 1,
    action,
    at: new Date(shop.db.now()).toISOString(),
    userName,
    deviceLabel: deviceNamed(shop, shop.device)?.label ?? null,
    reason,
    changes,
  })
  if (!isUsual && (kind === 'invoice' || kind === 'payment' || kind === 'purchase_bill')) {
    // What is taken off a bill is known by the bill that it was on.
    const document = action === 'allocate' ? after : (before ?? after)
    tellOwner(shop, { kind, action, reason, changes, document })
  }
}

/** The newest first. */
export const versionsOf = (shop: Call['shop'], kind: DocumentKind, documentId: string) =>
  versions(shop).list({ where: { kind, documentId }, newestFirst: true })
