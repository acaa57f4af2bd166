/*
 * Says how lorry receipts in the kept list answer a query, and what a write does to them.
 * `receipts` holds the filter for queries; `transport` maps each kind of write to its effects on
 * that list. Creating and changing both go through `told`, which shapes the typed body like a
 * receipt, while a move touches the status and the steps.
 */
import { adds, changes, deskKeep, does, keptList, type Written } from '#/net/keep/rules/effects'
import { hasWords, isAsked } from '#/net/keep/rules/fits'
import { normVehicleNo } from '#/settings/business/documents/rules/categories'
import { indiaDay } from '#/billing/indiaDay'
import type { LrMove } from '../client'
import type { LorryReceipt, LorryReceiptBody, LrStatus } from './lorryReceipt'
import { daysOverdue } from './lrList'
import { lrTotals } from './lrMoney'

const plain = (text: string | undefined): string => (text ?? '').toLowerCase()

const receipts = keptList<LorryReceipt>({
  route: '/consignment-notes',
  givesAll: true,
  // All conditions must hold together. A place or vehicle filter that is left out becomes empty
  // text, which every text includes, so it lets each receipt through.
  fits: (
    lr,
    { status, search, from = '', to, vehicleNo, fromPlace, toPlace, invoiceId, overdue },
  ) => {
    // Days are compared as text, both ends included. An absent `from` is empty text, which sorts
    // before any day.
    const day = lr.lrDate.slice(0, 10)
    // A receipt with an invoice still counts as unbilled while `isDraft` is true; a cancelled one
    // never does.
    const isUnbilled = lr.status !== 'CANCELLED' && (!lr.invoiceId || lr.isDraft === true)
    return (
      (status === 'unbilled' ? isUnbilled : isAsked(status, lr.status)) &&
      day >= from &&
      (!to || day <= to) &&
      normVehicleNo(lr.vehicleNo ?? '').includes(normVehicleNo(vehicleNo ?? '')) &&
      plain(lr.fromPlace).includes(plain(fromPlace)) &&
      plain(lr.toPlace).includes(plain(toPlace)) &&
      isAsked(invoiceId, lr.invoiceId) &&
      (overdue !== 'true' || daysOverdue(lr, indiaDay()) > 0) &&
      hasWords(
        search,
        lr.number,
        lr.fromPlace,
        lr.toPlace,
        lr.vehicleNo,
        lr.driverName,
        lr.goodsDescription,
        lr.ewayBillNo,
        lr.consignorName,
        lr.consigneeName,
      )
    )
  },
  newLast: ({ overdue }) => overdue === 'true',
})

/**
 * The names of the body's fields that may be undefined. `LEFT_OUT` is a record over them, so a new
 * optional field does not compile until it is listed there too.
 */
type LeftOut = {
  [Field in keyof LorryReceiptBody]-?: undefined extends LorryReceiptBody[Field] ? Field : never
}[keyof LorryReceiptBody]

/** A change sends the whole receipt: what it leaves out is emptied. */
const LEFT_OUT: Record<LeftOut, undefined> = {
  vehicleNo: undefined,
  driverName: undefined,
  driverPhone: undefined,
  packages: undefined,
  packageUnit: undefined,
  terms: undefined,
  weightKg: undefined,
  declaredValuePaise: undefined,
  ewayBillNo: undefined,
  consignorInvoiceNo: undefined,
  consignorInvoiceDate: undefined,
  consignorInvoiceValuePaise: undefined,
  goodsHsn: undefined,
  fromPin: undefined,
  toPin: undefined,
  paidAtBookingMode: undefined,
  rateBasis: undefined,
  ratePaise: undefined,
  minFreightPaise: undefined,
  loadingPaise: undefined,
  unloadingPaise: undefined,
  detentionPaise: undefined,
  doorDeliveryPaise: undefined,
  otherChargePaise: undefined,
  otherChargeNote: undefined,
  advancePaise: undefined,
  insurancePolicyNo: undefined,
  riskBy: undefined,
  bookingBranchId: undefined,
  deliveryBranchId: undefined,
  notes: undefined,
}

/** What was typed of a receipt, as the server tells it. */
function told({ body, known }: Written<LorryReceiptBody>) {
  // A party that is not known here adds no name or phone keys at all, rather than empty ones. A
  // known party without a phone gets null.
  const [consignor, consignee] = [known(body.consignorContactId), known(body.consigneeContactId)]
  return {
    ...body,
    totalPaise: lrTotals(body).totalPaise,
    ...(consignor && { consignorName: consignor.name, consignorPhone: consignor.phone ?? null }),
    ...(consignee && { consigneeName: consignee.name, consigneePhone: consignee.phone ?? null }),
  }
}

interface Moved extends LrMove {
  status: LrStatus
}

/**
 * In a change the order of the spreads matters: `LEFT_OUT` comes first, so that what was typed
 * overwrites its undefined values. The other way round, each optional field would be emptied by
 * every change. `billedPaise` comes last, so no older figure stays beside new charges.
 */
export const transport = deskKeep(['/consignment-notes', '/fleet'], {
  'POST /consignment-notes': does<LorryReceiptBody>((write) =>
    adds(receipts, {
      ...told(write),
      // It gets its number from the server.
      number: '',
      status: 'BOOKED',
      invoiceId: null,
      deliveredAt: null,
      hasPod: false,
    }),
  ),
  'PATCH /consignment-notes/{id}': does<LorryReceiptBody>((write) =>
    // What its bill comes to with GST is the server's to say.
    changes(receipts, write.id, { ...LEFT_OUT, ...told(write), billedPaise: undefined }),
  ),
  'POST /consignment-notes/{id}/status': does<Moved>(({ id, at: madeAt, day, body }) => {
    // The photo and the signature are taken out here so that they do not end up in the step; of
    // them only `hasPod` is kept. `words` is whatever else was sent with the move.
    const { status, at: said, podPhoto, podSignature, ...words } = body
    // A day of the past has no time.
    const at = said && said !== day ? said : new Date(madeAt).toISOString()
    // Two changes to one receipt. The second is a function because it needs the steps already
    // there, to which it adds this one at the end; a receipt without steps starts from an empty
    // list. Only a move to DELIVERED sets `deliveredAt` and `hasPod`, and the step bears the same
    // `at`.
    return [
      changes(receipts, id, {
        status,
        ...(status === 'DELIVERED' && {
          deliveredAt: at,
          hasPod: Boolean(podPhoto || podSignature),
        }),
      }),
      changes(receipts, id, ({ steps = [] }) => ({ steps: [...steps, { ...words, status, at }] })),
    ]
  }),
})
