import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { taxIdProblem } from '#/billing/taxId'
import { paiseToInput } from '#/billing/units'
import { GST_SLABS_BPS } from '#/trade/data/templates'
import type { TradeValues } from '#/trade/rules/tradeField'
import type { UnitFacts } from '#/sell/bill/pickers/serials/UnitFacts'
import { formLineOf, headOf } from '#/documents/scan/rules/formLine'
import { isPackUnit } from '#/documents/scan/rules/packWords'
import { asksBillDate } from '#/documents/scan/rules/questions'
import type { ScanLine, ScannedPaper } from '#/documents/scan/rules/scanDraft'
import type { OrderBillStart } from '#/documents/purchases/rules/orderBillStart'
import type { PayMode } from '#/documents/purchases/rules/payModes'
import type { PurchaseStart } from '#/documents/purchases/rules/purchaseStart'
import { newRow, type PurchaseRow } from './purchaseRow'

export const DAYS_BACK = [0, 1, 2, 3, 4] as const
export const DUE_IN = [7, 15, 30] as const

export interface ReverseCharge {
  isOn: boolean
  category: string
  priceIncludesGst: boolean
}

/** A supplier's bill as typed; amounts are texts until it is saved. */
export interface BillForm {
  vendorName: string
  vendorGstin: string
  /** The supplier's record; its GSTIN goes with it when somebody else's name is typed. */
  supplier: {
    id: string
    name: string
    gstin: string
    /** Within which they are paid, as it was agreed. */
    termsDays?: number | null
    foundBy?: 'gstin' | 'name'
  } | null
  billNumber: string
  /** Counts while no date is set. */
  daysBack: number
  billDate: string
  dueDate: string
  dueIn: number | null
  rows: readonly PurchaseRow[]
  paidNow: string
  payMode: PayMode
  payAccount: string | null
  /** Empty for today. */
  paidOn: string
  /** Null until somebody decides: a scrap purchase then goes by the law. */
  reverseCharge: ReverseCharge | null
  tcs: string
  itcDecision: 'ALLOW' | 'BLOCK' | null
  itcClause: string
  freight: string
  freightBps: number | null
  roundOff: string
  cashDiscount: string
  tradeFields: TradeValues | null
  project: string
  /** Engine and key numbers, colours, second IMEIs. */
  facts: UnitFacts
  order: { id: string; number: string } | null
  /** The paper that it was read from. */
  scan: ScannedPaper | null
}

const emptyForm = (): BillForm => ({
  vendorName: '',
  vendorGstin: '',
  supplier: null,
  billNumber: '',
  daysBack: 0,
  billDate: '',
  dueDate: '',
  dueIn: null,
  rows: [newRow()],
  paidNow: '',
  payMode: 'CASH',
  payAccount: null,
  paidOn: '',
  reverseCharge: null,
  tcs: '',
  itcDecision: null,
  itcClause: 'owner',
  freight: '',
  freightBps: null,
  roundOff: '',
  cashDiscount: '',
  tradeFields: null,
  project: '',
  facts: {},
  order: null,
  scan: null,
})

export interface BillStart {
  fromOrder?: OrderBillStart | undefined
  guide?: PurchaseStart | undefined
  scan?: ScannedPaper | undefined
}

const slabOf = (percent: string): number | null => {
  const bps = percent.trim() === '' ? null : Math.round(Number(percent) * 100)
  return bps !== null && GST_SLABS_BPS.includes(bps) ? bps : null
}

const supplierOf = (id: string | null | undefined, name: string, gstin: string) =>
  id ? { id, name, gstin } : null

/** A row as the paper has it. Only a pack needs to say how many pieces it holds. */
function scannedRow(line: ScanLine): PurchaseRow {
  const read = formLineOf(line)
  const isPack = isPackUnit(read.unit)
  const gstBps = slabOf(read.gstRate)
  // Without a rate a row would count as free of GST, and nobody would be told which one.
  const check = new Set([...read.review, ...(gstBps === null ? (['gstRate'] as const) : [])])
  return newRow({
    item: read.description,
    hsn: read.hsnCode,
    qty: read.quantity,
    rate: read.unitCost,
    gstBps,
    discountRs: read.discount,
    check: [...check],
    remarks: read.notes,
    ...(isPack && { packUnit: read.unit.toUpperCase(), pack: read.packQty }),
  })
}

function scannedForm(form: BillForm, scan: ScannedPaper): BillForm {
  const { supplierName, supplierGstin, billNumber, billDate, dueDate } = headOf(scan.draft)
  const rows = scan.draft.lines.map(scannedRow)
  return {
    ...form,
    scan,
    billNumber,
    billDate,
    dueDate,
    vendorName: supplierName,
    vendorGstin: supplierGstin,
    ...(rows.length > 0 && { rows }),
  }
}

export function startForm({ fromOrder, guide, scan }: BillStart): BillForm {
  const form = emptyForm()
  if (scan) return scannedForm(form, scan)
  if (fromOrder) {
    const { vendorName, contactId, purchaseOrderId, orderNumber, contractProjectId } = fromOrder
    const gstin = fromOrder.vendorGstin ?? ''
    return {
      ...form,
      vendorName,
      vendorGstin: gstin,
      supplier: supplierOf(contactId, vendorName, gstin),
      order: { id: purchaseOrderId, number: orderNumber },
      project: contractProjectId ?? '',
      rows: fromOrder.lines.map((line) =>
        newRow({
          item: line.description,
          hsn: line.hsnCode ?? '',
          qty: line.quantity,
          // Where no rate was agreed, it is on the paper.
          rate: line.unitCostPaise > 0 ? paiseToInput(line.unitCostPaise) : '',
        }),
      ),
    }
  }
  if (!guide) return form
  return {
    ...form,
    vendorName: guide.vendorName,
    supplier: supplierOf(guide.contactId, guide.vendorName, ''),
    ...(guide.lines.length > 0 && {
      rows: guide.lines.map((line) =>
        newRow({
          item: line.description,
          hsn: line.hsnCode,
          qty: line.quantity,
          rate: line.unitCost,
          gstBps: slabOf(line.gstRate),
        }),
      ),
    }),
  }
}

/** The next paper is another supplier's: of the last one only the project stays. */
export const nextForm = ({ project }: BillForm): BillForm => ({ ...emptyForm(), project })

/** Somebody else's name is typed: what came with the supplier that was picked goes. */
export function withVendorName(form: BillForm, vendorName: string): BillForm {
  const { supplier, vendorGstin } = form
  if (!supplier || supplier.name === vendorName) return { ...form, vendorName }
  const camePicked = supplier.gstin !== '' && vendorGstin === supplier.gstin
  return { ...form, vendorName, supplier: null, vendorGstin: camePicked ? '' : vendorGstin }
}

/** A firm has a GSTIN in each state: the one on the paper says where these goods came from. */
const gstinOnPaper = ({ scan }: BillForm): string => {
  const gstin = scan ? headOf(scan.draft).supplierGstin : ''
  return taxIdProblem(gstin) ? '' : gstin
}

/** @param foundBy how the paper named them; none for somebody who was picked by hand */
export const withSupplier = (
  form: BillForm,
  supplier: {
    id: string
    displayName: string
    gstin?: string | null
    paymentTermsDays?: number | null
  },
  foundBy?: 'gstin' | 'name',
): BillForm => {
  const gstin = supplier.gstin ?? ''
  return {
    ...form,
    vendorName: supplier.displayName,
    supplier: {
      id: supplier.id,
      name: supplier.displayName,
      gstin,
      termsDays: supplier.paymentTermsDays ?? null,
      ...(foundBy && { foundBy }),
    },
    vendorGstin: gstinOnPaper(form) || gstin || (form.supplier ? '' : form.vendorGstin),
  }
}

export const billDateOf = (
  { billDate, daysBack }: Pick<BillForm, 'billDate' | 'daysBack'>,
  now: number,
): string => billDate || (addDays(indiaDay(now), -daysBack) ?? indiaDay(now))

/** When the money left, empty for today; null on a bill of today, whose money can only be today's. */
export const paidOnOf = (form: BillForm, now: number): string | null =>
  billDateOf(form, now) < indiaDay(now) ? form.paidOn : null

/** The paper did not tell its day, so that it stands as today's until somebody says another. */
export const doubtsDate = ({ scan, billDate, daysBack }: BillForm): boolean =>
  scan !== null &&
  asksBillDate(scan.draft) &&
  billDate === headOf(scan.draft).billDate &&
  daysBack === 0

export const dueDateOf = (form: BillForm, now: number): string => {
  if (form.dueDate) return form.dueDate
  const days = form.dueIn ?? form.supplier?.termsDays ?? null
  return days === null ? '' : (addDays(billDateOf(form, now), days) ?? '')
}
