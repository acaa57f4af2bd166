import type { EstimateKind } from '#/documents/sales/client'
import type { LabelledText, LocalBill } from '#/sell/issued/types'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { bills, type Bill } from '../bills/bills'
import { hasHsnSummary, printSettingsOf } from '../settings/printSettings'
import { styleOf } from './looks'
import { type paidOn, paperOf } from './paperOf'
import type { PaySlip } from './upiSlip'

/** What is on a document's paper: it is drawn as bills are, with what is its own besides. */
export interface OnPaper {
  bill: Saved<Bill>
  own?: {
    /** What it is called. */
    heading: string
    /** What it says of itself as a whole, before what the shop's trade says. */
    facts?: readonly LabelledText[]
    paySlip?: PaySlip | null
    /** A shop chooses a layout for each kind of estimate. */
    estimateKind?: EstimateKind
  }
}

export type FoundPaper = OnPaper & { documentType: string }

type Find = (shop: Shop, id: string) => OnPaper

const OTHERS = new Map<string, Find>()

/**
 * Whatever goes on paper beside the bill hands over how it is found, once, when it loads. It can be
 * printed, sent and looked at through a link from then on:
 *
 *     putOnPaper('ESTIMATE', quotationOnPaper)
 */
export function putOnPaper(documentType: string, find: Find): void {
  OTHERS.set(documentType, find)
}

/** A draft has no number yet, so that nobody may be given it. */
function issuedBill(shop: Shop, id: string): Saved<Bill> {
  const bill = bills(shop).get(id)
  return bill.status === 'DRAFT'
    ? refuse(409, 'NOT_ISSUED', 'This bill has no number yet. Issue it first.')
    : bill
}

export function findOnPaper(shop: Shop, documentType: string, id: string): FoundPaper {
  if (documentType === 'INVOICE') return { documentType, bill: issuedBill(shop, id) }
  const find = OTHERS.get(documentType)
  return find
    ? { documentType, ...find(shop, id) }
    : refuse(404, 'NOT_RENDERED', 'This server has no paper for such documents yet.')
}

/** The rules of style that it is drawn by, in the layout asked for or else the shop's own. */
export const lookOf = (
  shop: Shop,
  documentType: string,
  { own }: OnPaper,
  template?: string,
): string => styleOf(shop, documentType, template, own?.estimateKind)

export function drawn(
  shop: Shop,
  { documentType, bill, own }: FoundPaper,
  printedBy?: string,
  paid?: ReturnType<typeof paidOn>,
): LocalBill {
  const paper = paperOf(shop, bill, printedBy, paid)
  if (!own) return paper
  const { heading, facts = [], paySlip } = own
  return {
    ...paper,
    heading,
    // Who reads it under a credit note takes the credit off it, and pays too little.
    oldBalancePaise: undefined,
    tradePairs: [...facts, ...paper.tradePairs],
    furniture: paper.furniture && {
      ...paper.furniture,
      upiBox: paySlip?.upiBox ?? null,
      hsnSummary: hasHsnSummary(printSettingsOf(shop), documentType),
    },
  }
}
