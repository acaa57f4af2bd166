import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import type { BuyerBillPreview } from '#/desks/mandi/types/bills'
import type { ChargeGstChoice } from '#/desks/mandi/types/settings'
import { day, text } from '../../frame/input'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { DeskBills } from '../deskBills/DeskBills'
import { openDay } from '../expenses/openDay'
import { contacts } from '../parties/parties'
import { contentOf } from './buyerBill'
import { CHARGE_HEADS } from './charges'
import { creditFor } from '../figures/credit'
import { saleAnswers } from './saleAnswers'
import { findSales } from './saleList'
import { type Sale, sales } from './sales'
import { type KeptMandiSettings, mandiSettingsOf, mandiSettingsOn } from './settings'
import { purchasesAbove } from './tds194q'

/** The buyer, and the day on which he bought. */
export const buyerDay = z.object({ contactId: text(100), day })
export const billInput = buyerDay.extend({
  billDate: day.optional(),
  creditOverrideReason: text(300).optional(),
})

type BuyerDay = z.output<typeof buyerDay>

type Asked = z.output<typeof billInput> & {
  /** As they were when the draft was made: a rate put right does not bring new charges. */
  settings?: KeptMandiSettings
}

export const buyerBills = new DeskBills<Sale, Asked>({
  origin: 'MANDI',
  records: sales,
  nameOf: () => 'This sale',
  // The day of a buyer's bill is chosen when it is made.
  keepsDate: true,
  keepsUnits: true,
  // What a buyer sends back is borne by its farmer, who knows it by this bill (`credits.ts`).
  cameBack() {},
  lockedWords: 'This draft is made of auction sales. Change or cancel those, and it follows.',
  write(shop, sold, { contactId, creditOverrideReason, settings, billDate = todayIn(shop) }) {
    return {
      ...contentOf(shop, sold, settings, billDate).content,
      ...(creditOverrideReason && { creditOverrideReason }),
      contactId,
      invoiceDate: momentOf(shop, billDate),
    }
  },
})

const idsOf = (sold: readonly Saved<Sale>[]): string[] => sold.map(({ id }) => id)

/** In the order in which they were sold. */
function salesToBill(shop: Shop, { contactId, day: on }: BuyerDay): Saved<Sale>[] {
  const found = findSales(shop, { contactId, from: on, to: on, state: 'unbilled' })
  return found.length > 0
    ? found.toReversed()
    : refuse(409, 'NOTHING_TO_BILL', 'Every sale of this buyer on that day is billed already')
}

const todayIn = (shop: Shop): string => indiaDay(shop.madeAt())

/** Today's bill has its moment; one that is dated back lies in the middle of its day. */
const momentOf = (shop: Shop, billDate: string): string =>
  billDate === todayIn(shop) ? new Date(shop.madeAt()).toISOString() : `${billDate}T12:00:00+05:30`

/** A state alone is no address that a letter would reach. */
const hasAddress = (address: object | null | undefined): boolean =>
  Object.entries(address ?? {}).some(
    ([field, value]) => !['state', 'stateCode', 'country'].includes(field) && Boolean(value),
  )

/** How the GST of a charge was chosen by hand, in the words of its setting. */
const TAGS: Partial<Record<ChargeGstChoice, string>> = {
  TAXABLE: 'Taxable',
  EXEMPT: 'Exempt',
  COLLECTED: 'Collected for the market committee',
}

export function previewBill(shop: Shop, asked: BuyerDay): BuyerBillPreview {
  const { contactId } = asked
  const sold = salesToBill(shop, asked)
  const billDate = todayIn(shop)
  const { charges } = contentOf(shop, sold)
  const bill = buyerBills.preview(shop, idsOf(sold), asked)
  const { chargeGst } = mandiSettingsOf(shop)
  const tagOf = (head: (typeof CHARGE_HEADS)[number]) => TAGS[chargeGst[head] ?? 'AUTO']
  return {
    sales: saleAnswers(shop, sold, false),
    bags: sold.reduce((sum, { bags }) => sum + bags, 0),
    producePaise: sold.reduce((sum, { amountPaise }) => sum + amountPaise, 0),
    charges: Object.fromEntries(
      CHARGE_HEADS.map((head) => {
        const { parts: _parts, breaksRule: _breaksRule, ...charge } = charges[head]
        return [head, charge]
      }),
    ),
    // It is priced as the draft will be.
    chargesNotPriced: [],
    chargeGst: Object.fromEntries(
      CHARGE_HEADS.flatMap((head) => {
        const tag = tagOf(head)
        return tag ? [[head, { tag }]] : []
      }),
    ),
    totals: { totalPaise: bill.totalPaise },
    redLine: CHARGE_HEADS.some((head) => charges[head].breaksRule),
    tds194q: purchasesAbove(shop, contactId, bill),
    buyerAddressMissing: !hasAddress(contacts(shop.whole).get(contactId).billingAddress),
    billDate,
    credit: creditFor(shop, contactId, bill.totalPaise),
  }
}

/** The draft of that day, where all is billed: two phones may ask for it one after the other. */
function draftThere(shop: Shop, { contactId, day: on }: BuyerDay): Saved<Bill> | null {
  const of = { contactId, from: on, to: on }
  if (findSales(shop, { ...of, state: 'unbilled' }).length > 0) return null
  const drafts = findSales(shop, { ...of, state: 'billed' }).flatMap((sale) => {
    const bill = buyerBills.billOf(shop, sale)
    return bill?.status === 'DRAFT' ? bill : []
  })
  return drafts[0] ?? null
}

/** A draft among the shop's own bills. Its sales are billed from now on, until it is cancelled. */
export function makeBill(
  shop: Shop,
  asked: z.output<typeof billInput>,
  /** Refuses whoever may not bill a buyer beyond his limit. */
  mayOverride: () => void,
): Saved<Bill> {
  const { contactId, creditOverrideReason } = asked
  // It lets the bill through when it is issued, too, whatever the buyer owes by then.
  if (creditOverrideReason) mayOverride()
  const billDate = openDay(shop, asked.billDate ?? todayIn(shop))
  if (billDate < asked.day) {
    refuse(422, 'BEFORE_THE_SALE', 'A bill cannot be dated before the day of its sales')
  }
  const made = draftThere(shop, asked)
  if (made) return made
  const settings = mandiSettingsOn(shop, asked.day)
  const draft = buyerBills.make(shop, idsOf(salesToBill(shop, asked)), {
    ...asked,
    billDate,
    settings,
  })
  const { blocked, action } = creditFor(shop, contactId, draft.totalPaise)
  if (blocked && action === 'BLOCK' && !creditOverrideReason) {
    refuse(409, 'CREDIT_BLOCKED', 'This buyer may not take more on credit. Write why you bill him.')
  }
  return draft
}
