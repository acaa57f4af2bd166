import { textOf } from '#/billing/textOf'
import { estimateTaxPaise, paiseToInput, rupeesToPaise } from '#/billing/units'
import { chargeBody } from '#/desks/projects/rules/projectCharge'
import { GST_SLABS_BPS } from '#/trade/data/templates'
import { PAY_MODES, type PayMode } from '#/documents/purchases/rules/payModes'
import type { EntryListRow } from './entryRow'
import type { ExpensePrefill } from './expensePrefill'
import { taxableFromPaid } from './taxableFromPaid'

/** An entry as it is typed. */
export interface EntryDraft {
  amount: string
  /** "YYYY-MM-DD"; empty for the day on which it is saved. */
  day: string
  category: string
  party: string
  source: PayMode
  gstRateBps: number
  /** The amount is what was paid, with the GST in it. */
  includesGst: boolean
  /** Null until somebody has chosen: then it follows from how it was paid. */
  accountId: string | null
  projectId: string
  vehicle: string
  itcDecision: 'ALLOW' | 'BLOCK' | null
}

/** What whoever opens the form knows of a new entry. */
export type EntryStart = Readonly<Record<string, unknown>>

interface Known {
  entry?: EntryListRow | undefined
  scan?: ExpensePrefill | undefined
  start?: EntryStart | undefined
}

export function entryDraft({ entry, scan, start = {} }: Known): EntryDraft {
  const category = textOf(start['category'])
  if (entry) {
    return {
      amount: paiseToInput(entry.taxablePaise),
      day: '',
      category: entry.category ?? category,
      party: entry.party ?? '',
      source: entry.source,
      gstRateBps: entry.gstRateBps,
      includesGst: false,
      accountId: entry.bankAccountId ?? '',
      projectId: entry.contractProjectId ?? '',
      vehicle: entry.vehicleNo ?? '',
      itcDecision: entry.itcDecision,
    }
  }
  const scanned = scan?.gstRateBps ?? 0
  return {
    amount:
      typeof scan?.amountPaise === 'number'
        ? paiseToInput(scan.amountPaise)
        : textOf(start['amount']),
    day: scan?.date ?? '',
    category,
    party: scan?.party || textOf(start['party']),
    source: PAY_MODES.find(({ id }) => id === start['source'])?.id ?? 'CASH',
    gstRateBps: GST_SLABS_BPS.includes(scanned) ? scanned : 0,
    includesGst: scan?.amountIsPrintedTotal ?? false,
    accountId: null,
    projectId: textOf(start['projectId']),
    vehicle: textOf(start['vehicle']),
    itcDecision: null,
  }
}

export interface EntryFigures {
  /** Null while no amount before GST is known. */
  taxablePaise: number | null
  gstPaise: number
  /** The typed total is one that no amount before GST makes. */
  isImpossible: boolean
}

export function entryFigures(draft: EntryDraft): EntryFigures {
  const { amount, gstRateBps, includesGst } = draft
  const typed = rupeesToPaise(amount)
  const taxablePaise =
    typed !== null && includesGst && gstRateBps > 0 ? taxableFromPaid(typed, gstRateBps) : typed
  return {
    taxablePaise,
    gstPaise: taxablePaise === null ? 0 : estimateTaxPaise(taxablePaise, gstRateBps),
    isImpossible: typed !== null && taxablePaise === null,
  }
}

interface Sent {
  taxablePaise: number
  /** A correction says what was emptied; a new entry has nothing to empty. */
  isCorrection: boolean
}

const words = (typed: string, name: string, isCorrection: boolean) => {
  const text = typed.trim()
  return text || isCorrection ? { [name]: text || null } : {}
}

const common = ({ gstRateBps, category }: EntryDraft, { taxablePaise, isCorrection }: Sent) => ({
  taxablePaise,
  gstRateBps,
  ...words(category, 'category', isCorrection),
})

export interface ExpenseSent extends Sent {
  accountId: string
  /** The shop's trade has vehicles and trips. */
  offersVehicle: boolean
}

export function expenseBody(draft: EntryDraft, sent: ExpenseSent) {
  const { itcDecision, party, vehicle, source, projectId } = draft
  const { isCorrection, accountId, offersVehicle } = sent
  return {
    ...common(draft, sent),
    paymentSource: source,
    ...chargeBody(projectId, isCorrection),
    ...((accountId || isCorrection) && { bankAccountId: accountId || null }),
    ...((itcDecision || isCorrection) && { itcDecision }),
    ...words(party, 'vendorName', isCorrection),
    ...(offersVehicle && (vehicle.trim() || isCorrection) && { vehicleNo: vehicle.trim() }),
  }
}

export const incomeBody = (draft: EntryDraft, sent: Sent) => ({
  ...common(draft, sent),
  receiptSource: draft.source,
  ...words(draft.party, 'payerName', sent.isCorrection),
})
