/*
 * Plays the customers of a demo grocer, day by day. Wishes says what somebody wants, Shelves gives
 * what there is of it, and #sell makes an issued bill of that. Walk-in bills are paid as they are
 * issued; bills on khata have a due date and wait in #unpaid until #settle pays them together. The
 * last pack sold is remembered, so that takeBack can return it.
 */
import { startOfDay } from '#/billing/indiaDay'
import { dayPlus } from '#/billing/lawDays'
import { sumOf } from '#/billing/sumOf'
import { type Bill, bills, createDraft, issueBill } from '../../core/bills/bills'
import { fitsOn } from '../../core/bills/fitsOn'
import { draftCredit, issueCredit } from '../../core/notes/issueCredit'
import { settle } from '../../core/notes/payBack'
import { contacts } from '../../core/parties/parties'
import { allocate } from '../../core/payments/apply'
import { payBill } from '../../core/payments/payBill'
import type { Payment } from '../../core/payments/payments'
import { takePayment } from '../../core/payments/take'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { KITCHENS } from './baskets'
import { dayOfMonth, isClosed } from './calendar'
import type { Place, Shelves } from './Shelves'
import type { Wanted, Wishes } from './Wishes'

/**
 * How somebody buys on credit; `paysOn` also sets the due dates of their bills.
 */
interface Khata {
  /** Comes every so many days, and pays all of it on these days of the month. */
  every: number
  paysOn: readonly number[]
  source: Payment['source']
  /** After so many days nobody has seen them again, nor their money. */
  goneAfter?: number
}

/**
 * The order of the entries matters: khata adds each one's position to the day count, which spreads
 * the visits. The names have to match contacts of the shop, or #idOf throws.
 */
const KHATA: Readonly<Record<string, Khata>> = {
  'Kiran Patel': { every: 8, paysOn: [4, 19], source: 'UPI' },
  'Sunita Shah': { every: 10, paysOn: [7, 22], source: 'CASH' },
  'Hotel Sagar': { every: 5, paysOn: [5, 12, 20, 27], source: 'BANK' },
  'Anand Canteen Services': { every: 7, paysOn: [10, 25], source: 'BANK' },
  'Vijay Gohil': { every: 9, paysOn: [7], source: 'CASH', goneAfter: 30 },
  'Manjula Dave': { every: 14, paysOn: [7], source: 'UPI', goneAfter: 30 },
}

/** As many lines tell a household that buys for its month. */
const MANY = 7

/** Who comes to the shop, and how they pay. */
export class Customers {
  readonly #shop: Shop
  readonly #shelves: Shelves
  readonly #wishes: Wishes
  readonly #ids: ReadonlyMap<string, string>
  /** Who gives their name when they buy for a month. */
  readonly #neighbours: readonly string[]
  /**
   * Ids of issued bills by customer name, until a payment covers them.
   */
  readonly #unpaid = new Map<string, string[]>()
  #lastPack: { bill: Saved<Bill>; place: Place } | null = null

  constructor(shop: Shop, shelves: Shelves, wishes: Wishes) {
    this.#shop = shop
    this.#shelves = shelves
    this.#wishes = wishes
    const people = contacts(shop).list()
    this.#ids = new Map(people.map(({ id, displayName }) => [displayName, id]))
    // Private customers with a phone and no GSTIN; those with a khata are left out, as their bills
    // would otherwise be paid at once.
    this.#neighbours = people
      .filter(({ type, phone, gstin }) => type === 'CUSTOMER' && phone && !gstin)
      .map(({ displayName }) => displayName)
      .filter((name) => !(name in KHATA))
  }

  #idOf(name: string): string {
    const id = this.#ids.get(name)
    if (!id) throw new Error(`The grocer has no customer “${name}”.`)
    return id
  }

  /** What there is of it; none where the shelves have nothing. */
  #sell(name: string, wanted: readonly Wanted[], dueOn?: string): Saved<Bill> | null {
    // One place can be wanted twice, and its amounts are added up to a single line: 1000 and 2000
    // millis become a quantity of "3".
    const goods = new Map<Place, number>()
    for (const [place, millis] of wanted) {
      // Gives less than was wanted when the shelf runs low, and the goods leave the shelf here,
      // before the bill is drafted.
      const taken = this.#shelves.take(place, millis)
      if (taken > 0) goods.set(place, (goods.get(place) ?? 0) + taken)
    }
    if (goods.size === 0) return null
    const { id } = createDraft(this.#shop, {
      contactId: this.#idOf(name),
      invoiceDate: new Date(this.#shop.db.now()).toISOString(),
      ...(dueOn && { dueDate: new Date(startOfDay(dueOn)).toISOString() }),
      lines: Array.from(goods, ([{ item }, millis]) => ({
        productId: item.id,
        quantity: String(millis / 1000),
        priceIncludesTax: item.priceIncludesTax ?? null,
      })),
    })
    // A due date means credit: the bill is issued without a payment.
    if (dueOn) return issueBill(this.#shop, id)
    // Repeated entries are weights: two of five pay in cash, three by UPI.
    const source = this.#wishes.pick(['CASH', 'CASH', 'UPI', 'UPI', 'UPI'] as const)
    return issueBill(this.#shop, id, {
      pay: (bill) => payBill(this.#shop, bill, { source, amountPaise: fitsOn(bill) }),
    })
  }

  /** Somebody who pays at once. */
  serve(day: string): void {
    const wanted = this.#wishes.anybodys(day)
    // The dice are rolled only for more than seven wishes, and then three of four give their name.
    const isNamed = wanted.length > MANY && this.#wishes.pick([true, true, true, false])
    const bill = this.#sell(
      isNamed ? this.#wishes.pick(this.#neighbours) : 'Walk-in customer',
      wanted,
    )
    // Goods sold by the kilo don't come back as a pack, so the first other thing that was wanted
    // is kept.
    const place = bill && wanted.map(([one]) => one).find(({ item }) => item.unit !== 'KGS')
    if (bill && place) this.#lastPack = { bill, place }
  }

  /** What those do on a day who buy on khata. */
  khata(day: string, daysSince: number): (() => void)[] {
    // Nothing happens yet: the caller gets the visits as functions to run. Payment stands before
    // purchase, so what is bought on a pay day waits for the next one.
    return Object.entries(KHATA).flatMap(([name, { every, paysOn, source, goneAfter }], at) => {
      const pays = goneAfter === undefined && paysOn.includes(dayOfMonth(day))
      // With `every` 9, position 4 and `goneAfter` 30, Vijay Gohil comes on days 5, 14 and 23; day
      // 32 is too late. Without `goneAfter` the first test is always true.
      const comes = daysSince <= (goneAfter ?? daysSince) && (daysSince + at) % every === 0
      return [
        ...(pays ? [() => this.#settle(name, source)] : []),
        ...(comes ? [() => this.#lend(name, day)] : []),
      ]
    })
  }

  #lend(name: string, day: string): void {
    const { every, paysOn } = KHATA[name]!
    let dueOn = dayPlus(day, 1)
    // The due date is the next pay day after today on which the shop is open. Bought on the 4th
    // with pay days 4 and 19, it falls on the 19th, or on a later pay day if that one is closed.
    while (!paysOn.includes(dayOfMonth(dueOn)) || isClosed(dueOn)) dueOn = dayPlus(dueOn, 1)
    const kitchen = KITCHENS[name]
    // Visits are `every` days apart, so at most one falls into the first `every` days of a month;
    // that one is the big purchase.
    const isFirstOfMonth = dayOfMonth(day) <= every
    const wanted = kitchen
      ? this.#wishes.needs(kitchen, 6)
      : isFirstOfMonth
        ? this.#wishes.month()
        : this.#wishes.week()
    const bill = this.#sell(name, wanted, dueOn)
    if (bill) this.#unpaid.set(name, [...(this.#unpaid.get(name) ?? []), bill.id])
  }

  #settle(name: string, source: Payment['source']): void {
    // What fits on each bill is read now and not when it was lent, so the payment matches what the
    // bills can still take.
    const parts = (this.#unpaid.get(name) ?? []).map((invoiceId) => ({
      invoiceId,
      amountPaise: fitsOn(bills(this.#shop).get(invoiceId)),
    }))
    this.#unpaid.delete(name)
    if (parts.length === 0) return
    const { id } = takePayment(this.#shop, {
      source,
      amountPaise: sumOf(parts, (part) => part.amountPaise),
      contactId: this.#idOf(name),
      forInvoices: parts,
    })
    // Needs the payment's id, and gets the same parts whose sum was just paid.
    allocate(this.#shop, id, parts)
  }

  /** A pack of the last bill that had some comes back, and its money goes. */
  takeBack(reason: string): void {
    const { bill, place } = this.#lastPack ?? {}
    // The place was chosen by what was wanted, not by what was sold. If the shelf had none, the
    // bill has no such line and nothing comes back.
    const line = bill?.lines.find(({ productId }) => productId === place?.item.id)
    if (!bill || !place || !line) return
    const lines = [{ originalInvoiceLineId: line.id, quantity: '1' }]
    const { id } = draftCredit(this.#shop, { originalInvoiceId: bill.id, reason, lines })
    settle(this.#shop, issueCredit(this.#shop, id), { source: 'CASH', bankAccountId: null })
    // A quantity of 1 on the credit note is 1000 millis on the shelf.
    this.#shelves.put(place, 1000)
  }
}
