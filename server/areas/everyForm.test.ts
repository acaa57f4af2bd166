/*
 * Checks that six forms lose nothing between what is typed, what the server keeps and what is
 * shown on reopening. Each `Form` joins a full draft, the fields to empty in it, and the functions
 * that turn drafts into request bodies and saved records into drafts. One test takes each form
 * through a POST of the full draft and a PATCH of the emptied one, comparing drafts after both.
 * The shop and the records that the drafts point to are made once, before the tests, and shared by
 * them all.
 */
import { expect, it } from 'vitest'
import { serviceBody, type ServiceDraft, startDraft } from '#/desks/jobs/rules/serviceDraft'
import type { SalesOrder } from '#/documents/orders/client'
import { draftOfOrder, orderBody, type OrderDraft } from '#/documents/orders/sales/rules/orderForm'
import type { Expense } from '#/documents/purchases/expenses/client'
import {
  entryDraft,
  type EntryDraft,
  expenseBody,
} from '#/documents/purchases/expenses/rules/entryDraft'
import type { DeliveryChallan, Estimate } from '#/documents/sales/client'
import {
  challanBody,
  type ChallanDraft,
  draftOfChallan,
} from '#/documents/sales/challans/rules/challanForm'
import {
  draftOfEstimate,
  estimateBody,
  type EstimateDraft,
} from '#/documents/sales/estimates/rules/estimateForm'
import type { Godown } from '#/masters/stock/client'
import {
  godownBody,
  godownDraft,
  type GodownDraft,
} from '#/masters/stock/godowns/rules/godownDraft'
import type { ServiceRecord } from '#/sell/bill/addons/services/client'
import { tradeView } from '#/trade/rules/tradeView'
import type { DocLineRow } from '#/documents/rules/docLine'
import { rowsFromLines } from '#/documents/rules/savedLine'
import { testShop } from '../demo/testShop'

interface Form<Draft extends object, Kept> {
  path: string
  /** Every field stands here: one that the form gets later has to be thought of, too. */
  filled: Draft
  /**
   * Laid over `filled` for the second save. A field not named here, such as the party of a
   * quotation, keeps its value and must survive the change.
   */
  emptied: Partial<Draft>
  draftOf: (kept: Kept) => Draft
  /**
   * `kept` is undefined on the first save and the saved record on a correction, which is how a
   * body can differ between the two. Null means that the form has nothing to send.
   */
  bodyOf: (draft: Draft, kept: Kept | undefined) => object | null
}

const shop = testShop('manufacturing')
const { id: contactId } = await shop.make('/contacts', { displayName: 'Meena Stores' })
const { id: productId } = await shop.make('/products', {
  name: 'Soap',
  unit: 'PCS',
  hsnCode: '3401',
  defaultGstRateBps: 1800,
})
const { id: priceListId } = await shop.make('/price-lists', { name: 'Wholesale' })
const { id: accountId } = await shop.make('/bank-accounts', { type: 'BANK', name: 'HDFC' })
const party = { serverId: contactId, name: 'Meena Stores' }
/**
 * Has to be the trade of the shop above, as the bodies are built by this view and judged by that
 * server.
 */
const trade = tradeView('manufacturing', null, {})
const tradeFields = { deliveryTime: 'Two weeks' }

/**
 * `Required` makes the compiler ask for each new field of a row, except the five left out by name.
 * Quantity and rate are text, as in the form, so '45.50' must come back with its last zero.
 */
const row: Omit<Required<DocLineRow>, 'lineId' | 'noRate' | 'product' | 'serials' | 'vehicles'> = {
  productId,
  name: 'Soap',
  unit: 'PCS',
  qty: '2.5',
  rate: '45.50',
  inclusive: true,
  description: 'With neem',
  tradeFields: { bagCount: 3 },
}
/**
 * The optional fields are absent here, not blank: the server has to drop the description and trade
 * fields it kept for the first row.
 */
const bareRow: DocLineRow = {
  productId,
  name: 'Soap',
  unit: 'PCS',
  qty: '1',
  rate: '45.50',
  inclusive: true,
}

const quotation: Form<EstimateDraft, Estimate> = {
  path: '/estimates',
  filled: {
    party,
    rows: [row],
    validUntil: '2027-01-31',
    notes: 'Call first',
    terms: 'Half in advance',
    tradeFields,
    priceListId,
  },
  emptied: {
    rows: [bareRow],
    validUntil: '',
    notes: '',
    terms: '',
    tradeFields: null,
    priceListId: '',
  },
  draftOf: draftOfEstimate,
  // The terms are handed over on their own as well as in the draft; both must be the same text or
  // the reopened draft would differ.
  bodyOf: (draft, existing) =>
    estimateBody({
      draft,
      terms: draft.terms ?? '',
      kind: 'QUOTATION',
      existing,
      jobOrderId: undefined,
      trade,
      knowsTradeFields: true,
    }),
}

const order: Form<OrderDraft, SalesOrder> = {
  path: '/sales-orders',
  filled: {
    party,
    rows: [row],
    deliverOn: '2027-01-05',
    note: 'By the back door',
    terms: 'No returns',
    tradeFields,
  },
  emptied: { rows: [bareRow], deliverOn: '', note: '', terms: '', tradeFields: null },
  // Rows are built apart from the rest of the order. The lookup answers the same for any product,
  // which is enough as Soap is the only one.
  draftOf: (kept) =>
    draftOfOrder(
      kept,
      rowsFromLines(kept.lines as never, () => ({ name: 'Soap', unit: 'PCS' })),
    ),
  bodyOf: (draft, existing) =>
    orderBody({
      draft,
      terms: draft.terms ?? '',
      existing,
      trade,
      knowsTradeFields: true,
      now: Date.now(),
    }),
}

/**
 * The rate is left blank in both drafts, so a challan without a price has to be accepted and to
 * reopen with a blank, not with a 0.
 */
const challan: Form<ChallanDraft, DeliveryChallan> = {
  path: '/delivery-challans',
  filled: {
    party,
    reason: 'JOB_WORK',
    rows: [
      { productId, name: 'Soap', unit: 'PCS', qty: '2.5', rate: '', description: 'With neem' },
    ],
    picked: {},
    vehicleNumber: 'GJ01AB1234',
    lrNumber: 'LR-7',
    ewayBillNumber: '123456789012',
    poNumber: 'PO-7',
    poDate: '2026-12-01',
    deliveryDate: '2026-12-24',
    notes: 'Handle with care',
    projectId: '',
    shipTo: {
      name: 'Godown 2',
      line1: '4 Station Road',
      line2: 'Behind the mill',
      city: 'Anand',
      stateCode: '24',
      pincode: '388001',
    },
    // No trade has any there.
    tradeFields: null,
  },
  emptied: {
    rows: [{ productId, name: 'Soap', unit: 'PCS', qty: '1', rate: '' }],
    vehicleNumber: '',
    lrNumber: '',
    ewayBillNumber: '',
    poNumber: '',
    poDate: '',
    deliveryDate: '',
    notes: '',
    shipTo: null,
  },
  // Set to the same empty value as in `filled`, so what was picked takes no part in the
  // comparison.
  draftOf: (kept) => ({ ...draftOfChallan(kept), picked: {} }),
  // Both sets are empty: no product here is tracked by serial or batch, and so `picked` may stay
  // empty.
  bodyOf: (draft, existing) =>
    challanBody({
      draft,
      reason: draft.reason ?? '',
      notes: draft.notes ?? '',
      existing,
      tracked: { serial: new Set(), batch: new Set() },
      trade,
      knowsTradeFields: true,
    }),
}

const expense: Form<EntryDraft, Expense> = {
  path: '/finance/expenses',
  filled: {
    amount: '1200.50',
    day: '',
    category: 'Diesel',
    party: 'Shree Petroleum',
    source: 'UPI',
    gstRateBps: 1800,
    includesGst: false,
    accountId,
    projectId: '',
    vehicle: 'GJ01AB1234',
    itcDecision: 'BLOCK',
  },
  emptied: {
    category: '',
    party: '',
    gstRateBps: 0,
    accountId: '',
    vehicle: '',
    itcDecision: null,
  },
  // The saved record names two fields differently from what the form reads, so `vendorName` and
  // `paymentSource` are put in as `party` and `source`.
  draftOf: (kept) =>
    entryDraft({
      entry: { ...kept, party: kept.vendorName, source: kept.paymentSource } as never,
    }),
  // GST is not included in the amount, so the 1200.50 typed is the taxable value itself, 120050
  // paise. The date is added last and only on the first save; the draft's own `day` stays blank
  // throughout.
  bodyOf: (draft, existing) => ({
    ...expenseBody(draft, {
      taxablePaise: 1200_50,
      isCorrection: existing !== undefined,
      accountId: draft.accountId ?? '',
      offersVehicle: true,
    }),
    ...(!existing && { expenseDate: '2026-12-20T00:00:00.000Z' }),
  }),
}

/**
 * The name is not among the emptied fields, and the kind and default mark must outlast the change.
 */
const godown: Form<GodownDraft, Godown> = {
  path: '/godowns',
  filled: {
    name: 'Store',
    code: 'ST-1',
    address: 'Behind the mill',
    kind: 'SHOWROOM',
    isDefault: true,
  },
  emptied: { code: '', address: '' },
  draftOf: godownDraft,
  bodyOf: godownBody,
}

/**
 * The price is compared as text: 250.00 has to reopen with both decimals.
 */
const service: Form<ServiceDraft, ServiceRecord> = {
  path: '/service-items',
  filled: {
    name: 'Fitting',
    sac: '998729',
    price: '250.00',
    unit: 'JOB',
    code: 'F-1',
    description: 'At home',
    rateBps: 1800,
    exempt: false,
    variant: 'repair',
    askCa: null,
  },
  emptied: { unit: '', code: '', description: '', variant: null },
  draftOf: (kept) => startDraft(kept),
  // Takes no notice of the saved record, so a correction sends the whole service again and not
  // only what changed.
  bodyOf: (draft) => serviceBody(draft, { hasGst: true, hasLegalRate: false }),
}

/** The rows of a saved document have ids, an address the name of its state; nothing and no field are one. */
const typed = (draft: object): unknown =>
  JSON.parse(
    JSON.stringify(draft, (name, value: unknown) =>
      name === 'lineId' || name === 'state' || value === null ? undefined : value,
    ),
  )

it.each(Object.entries({ quotation, order, challan, expense, godown, service }))(
  '%s: opened as it was saved, and what is emptied is gone',
  async (_, form) => {
    // The six forms have different drafts and records, which one callback cannot name; each form's
    // own functions only ever get its own drafts.
    const { path, filled, emptied, draftOf, bodyOf } = form as unknown as Form<object, object>
    const save = async (method: string, draft: object, kept?: object) => {
      const body = bodyOf(draft, kept)
      const { data, error } = await shop.send<{ id: string }>(method, body ?? {})
      // The body is the failure message, so a refusal shows what was sent, or null if the form
      // gave none.
      expect(error, JSON.stringify(body)).toBeUndefined()
      // Compares the server's answer, not the body. `typed` drops null but keeps blank text, so a
      // field emptied to '' has to come back as '' and not as null.
      expect(typed(draftOf(data))).toEqual(typed(draft))
      return data
    }
    const kept = await save(`POST ${path}`, filled)
    // Passing `kept` makes this a correction. Emptied values must reach the server: a body that
    // merely left them out could keep the old ones, and the comparison would fail.
    await save(`PATCH ${path}/${kept.id}`, { ...filled, ...emptied }, kept)
  },
)
