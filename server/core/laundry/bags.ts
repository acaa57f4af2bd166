/*
 * Takes in laundry bags, prices them by dated settings, moves them through their statuses, bills
 * them and tells what is still to pay. A bag is priced once, at intake, and keeps its unit rates,
 * so later bills read the bag and not the rate list. The link to a bill runs through bagBills,
 * which cancelling, the unbilled check and sentBag also use. sentBag turns a stored bag into the
 * ticket that goes out, with the sum to pay and the ready message worked out afresh.
 */
import { formatPaise } from '#/billing/units'
import { indiaDay } from '#/billing/indiaDay'
import { dayLabel } from '#/billing/upcomingRate'
import {
  type BagStatus,
  droppedPaise,
  isInShop,
  isListed,
  type LaundryQuote,
  type LaundrySettings,
  type LaundryTicket,
  type NewBag,
  priceBag,
  type QuoteRequest,
  readyBy,
  unpriced,
} from '#/desks/laundry/rules/bag'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { businessOf } from '../business/business'
import { checkNames } from '../settings/checkNames'
import { DatedSettings } from '../settings/datedSettings'
import { askedBill } from '../deskBills/askedBill'
import { DeskBills } from '../deskBills/DeskBills'
import { onAccountOf } from '../figures/owedInAll'
import { toPayOn } from '../figures/terms'
import { toPayUnbilled } from '../figures/toPayUnbilled'
import { contacts } from '../parties/parties'
import { phoneOf } from '../parties/phones'
import { tellOfDroppedWork } from '../team/tellOwner'

/**
 * The ticket as stored. The ready message and the sum to pay are left out because they change with
 * the bill, and sentBag works them out.
 */
interface Bag extends Omit<LaundryTicket, 'id' | 'readyMessage' | 'toPayPaise'> {
  /** The rates of the day on which it came in. */
  rates: number[]
  /**
   * Null from intake on; toPayOfBags finds a customer's unbilled bags by that null.
   */
  invoiceId: string | null
}

export const bags = (shop: Shop): Records<Bag> => shop.records<Bag>('laundryBag', 'Bag')

/**
 * These values are the starting settings: an empty rate list, no surcharge and no handling fee.
 */
const settings = new DatedSettings<LaundrySettings>('laundrySettings', {
  rates: [],
  expressBps: 0,
  handlingFeePaise: 0,
})

/**
 * Reads the settings that hold at the moment the shop's request was made, so quote and intake
 * price by the same rule.
 */
export const settingsOf = (shop: Shop): LaundrySettings => settings.at(shop, shop.madeAt())

export function saveSettings(shop: Shop, sent: LaundrySettings, began?: string): LaundrySettings {
  checkNames(sent.rates)
  return settings.save(shop, sent, began)
}

const NO_PRICE = (item: string): string => `Type the price of ${item}: it is not on the rate list.`

/**
 * Prices a bag without storing it. A missing price comes back as a problem beside the sums, where
 * takeIn refuses outright.
 */
export function quoteOf(shop: Shop, asked: QuoteRequest): LaundryQuote {
  const rates = settingsOf(shop)
  const item = unpriced(rates, asked.lines)
  const { lines: _lines, ...priced } = priceBag(rates, asked)
  return { problem: item === undefined ? null : NO_PRICE(item), ...priced }
}

/**
 * Checks come first: the contact if one is named, then a price for the items. Nothing is stored
 * when one of them refuses.
 */
export function takeIn(shop: Shop, { contactId, ...sent }: NewBag): Saved<Bag> {
  if (contactId) contacts(shop).get(contactId)
  const rates = settingsOf(shop)
  const item = unpriced(rates, sent.lines)
  if (item !== undefined) refuse(422, 'NO_PRICE', NO_PRICE(item))
  // Pickup and delivery together still ask for handling once, since the two are joined into one
  // yes or no.
  const { subtotalPaise: _subtotal, ...priced } = priceBag(rates, {
    express: sent.express,
    handling: sent.pickup || sent.delivery,
    lines: sent.lines,
  })
  const receivedOn = indiaDay(shop.madeAt())
  // The rates are worked back from the priced lines: an amount of 6000 paise for 3 pieces is kept
  // as 2000. They stand in the order of the lines, and billing relies on that. The number counts
  // bags of the whole shop, so after 41 bags comes LB-0042; past 9999 it simply grows longer.
  return bags(shop).add({
    ...sent,
    ...priced,
    contactId: contactId ?? null,
    rates: priced.lines.map(({ amountPaise, quantity }) => amountPaise / quantity),
    // None is ever removed.
    number: `LB-${String(bags(shop.whole).count() + 1).padStart(4, '0')}`,
    receivedOn,
    dueOn: readyBy(receivedOn, sent),
    status: 'RECEIVED',
    invoiceId: null,
  })
}

/** A bag that went out stays out: "ready" that was pressed before and arrives later changes nothing. */
export function moveBag(shop: Shop, id: string, status: BagStatus): Saved<Bag> {
  const bag = bags(shop).get(id)
  // Pressing the same button twice is harmless: no second cancellation reaches the bill or the
  // owner.
  if (bag.status === status) return bag
  if (bag.status === 'DELIVERED' && status === 'READY') return bag
  // Past this point the bag is still in the shop. The refusal names the closing status it already
  // has.
  if (!isInShop(bag)) {
    refuse(
      409,
      'BAG_CLOSED',
      bag.status === 'DELIVERED'
        ? `Bag ${bag.number} is delivered already.`
        : `Bag ${bag.number} is cancelled already.`,
    )
  }
  // The bag comes off its bill, and the dropped sum is worked out, while it still has its old
  // status; the status is changed last.
  if (status === 'CANCELLED') {
    bagBills.takeOff(shop, bag, 'Bag cancelled')
    const { number, customerName: about } = bag
    const paise = droppedPaise(bag, indiaDay(shop.madeAt()))
    tellOfDroppedWork(shop, { number, paise, about })
  }
  return bags(shop).change(id, { status })
}

/**
 * Shared by the bill lines. 1800 basis points are 18 percent, already inside the price. The
 * quantity of 1 serves the surcharge lines; washed items put their own over it.
 */
const LAUNDRY = { hsnCode: '999712', gstRateBps: 1800, quantity: '1', priceIncludesTax: true }

/** Bills of before were asked for without a word. */
export const bagBills = new DeskBills<Bag, { contactId?: string } | undefined>({
  origin: 'LAUNDRY',
  isExact: true,
  records: bags,
  nameOf: ({ number }) => number,
  customerOf: ({ contactId }) => contactId,
  // The contact of the first picked bag goes before the one asked for, which serves bags taken in
  // without a contact.
  write: (_shop, picked, asked) => ({
    contactId: picked[0].contactId ?? asked?.contactId,
    lines: picked.flatMap((bag) => {
      const { id: of, number, tagNo, receivedOn, status, expressPaise, handlingPaise } = bag
      // One cancelled bag among those picked stops the whole bill.
      if (status === 'CANCELLED') {
        refuse(409, 'BAG_CLOSED', `Bag ${number} is cancelled already.`)
      }
      // Gives a list of one line or none, so that a charge of zero leaves no line on the bill.
      const extra = (name: string, paise: number) =>
        paise > 0
          ? [{ ...LAUNDRY, of, description: `${name}, ${number}`, unitPricePaise: paise }]
          : []
      // The rate is found by the position of the line, so lines and rates must keep the same order
      // and length.
      return [
        ...bag.lines.map(({ item, quantity }, at) => ({
          ...LAUNDRY,
          of,
          description: `${item}, tag ${tagNo}, ${dayLabel(receivedOn)}`,
          quantity: String(quantity),
          unitPricePaise: bag.rates[at] ?? 0,
        })),
        ...extra('Express surcharge', expressPaise),
        ...extra('Pickup and delivery', handlingPaise),
      ]
    }),
  }),
})

/** Whether some of what a customer had washed is still to be billed: many pay by the month. */
export const hasUnbilledBag = ({ whole: shop }: Shop, contactId: string): boolean =>
  bags(shop)
    .list({ where: { contactId } })
    .some((bag) => {
      // Whether the bill is still a draft is passed along, because the listing rule takes it into
      // account together with the bag.
      const isDraft = bagBills.billOf(shop, bag)?.status === 'DRAFT'
      return isListed({ ...bag, isDraft }, 'unbilled')
    })

/** Of a bill for several bags each is told no more than its own. */
function readyMessageOf(shop: Shop, bag: Bag, toPayPaise: number): string {
  const { tagNo, pieces, totalPaise } = bag
  const { tradeName, legalName } = businessOf(shop)
  // An empty trade name also gives way to the legal name.
  const name = tradeName || legalName
  // With 500000 paise open on a bill and a bag of 30000, the message says 30000. With 10000 left
  // on the bill, it says 10000.
  const paise = Math.min(toPayPaise, totalPaise)
  if (paise === 0) return `Your laundry is ready, and paid: bag ${tagNo}. ${name}`
  return pieces === 1
    ? `Your laundry is ready: bag ${tagNo}, 1 piece, ${formatPaise(paise)}. ${name}`
    : `Your laundry is ready: bag ${tagNo}, ${pieces} pieces, ${formatPaise(paise)}. ${name}`
}

/**
 * Expects the bag together with its own bill, or null if it has none.
 */
type ToPay = (bag: Saved<Bag>, bill: Saved<Bill> | null) => number

/** What is still to pay of a bag: a hotel has hundreds of them on one bill, so that a list asks once. */
export function toPayOfBags({ whole: shop }: Shop): ToPay {
  // Lives as long as the returned function. Make a new one after a payment or a change of bill, or
  // old sums come back.
  const onBills = new Map<string, number>()
  const ofBill = (made: Saved<Bill>): number => {
    const bill = askedBill(made)
    // A sum of zero is remembered too, as ?? looks again for a missing entry and not for zero.
    const paise = onBills.get(bill.id) ?? toPayOn(shop, bill) - onAccountOf(shop, bill)
    onBills.set(bill.id, paise)
    return paise
  }
  // Hands over the customer's other open bags as well, leaving out cancelled ones, which nobody
  // has to pay.
  const ofUnbilled = toPayUnbilled(shop, (contactId) =>
    bags(shop)
      .list({ where: { contactId, invoiceId: null } })
      .flatMap(({ id, status, totalPaise: paise }) =>
        status === 'CANCELLED' ? [] : { id, paise },
      ),
  )
  // The bill decides if there is one. Without a bill the customer's unbilled work is looked at as
  // a whole, and a bag without a contact is owed in full.
  return ({ id, contactId, totalPaise: paise }, bill) => {
    if (bill) return ofBill(bill)
    return contactId ? ofUnbilled(contactId, { id, paise }) : paise
  }
}

/**
 * For a list, make toPay once and pass it in; the default starts with an empty memory at every
 * call.
 */
export function sentBag(shop: Shop, bag: Saved<Bag>, toPay = toPayOfBags(shop)): LaundryTicket {
  const { rates: _rates, ...sent } = bag
  const bill = bagBills.billOf(shop, bag)
  const toPayPaise = toPay(bag, bill)
  // Whoever stands there says that a bag is ready.
  const customerPhone = phoneOf(shop.whole, bag.customerPhone, bag.contactId)
  // The phone replaces the stored one when one was found, and isDraft is absent, not false, for
  // other bills.
  return {
    ...sent,
    ...(customerPhone && { customerPhone }),
    ...(bill?.status === 'DRAFT' && { isDraft: true }),
    toPayPaise,
    readyMessage: bag.status === 'READY' ? readyMessageOf(shop, bag, toPayPaise) : null,
  }
}
