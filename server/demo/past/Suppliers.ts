import { dayPlus } from '#/billing/lawDays'
import { contacts } from '../../core/parties/parties'
import { addPurchase, type PurchaseBill } from '../../core/purchases/bills'
import { paySupplier } from '../../core/purchases/paySupplier'
import { pricedPurchase, purchaseInput } from '../../core/purchases/price'
import { takeIn } from '../../core/purchases/takeIn'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { weekdayOf } from './calendar'
import { type Place, type Shelves, usualMillis } from './Shelves'

interface Supplier {
  name: string
  /** Which shelves he fills, and on which days of the week. */
  shelves: readonly string[]
  comesOn: readonly number[]
  /** How many days the shop has until it pays; none is cash on the day. */
  creditDays: number
  /** How his bills are numbered. */
  series: string
  firstNumber: number
}

const SUPPLIERS: readonly Supplier[] = [
  {
    name: 'Nadiad Dairy Supply',
    shelves: ['Dairy & eggs', 'Bread'],
    comesOn: [0, 2, 4, 6],
    creditDays: 0,
    series: '',
    firstNumber: 5521,
  },
  {
    name: 'Gujarat Grain Depot',
    shelves: ['Rice, atta & grains', 'Dal & pulses', 'Sugar, salt & jaggery'],
    comesOn: [1, 4],
    creditDays: 15,
    series: 'GGD-',
    firstNumber: 771,
  },
  {
    name: 'Charotar Oil Mills',
    shelves: ['Oil & ghee'],
    comesOn: [2],
    creditDays: 15,
    series: 'COM/',
    firstNumber: 302,
  },
  {
    name: 'Khanna Distributors',
    shelves: ['Tea, coffee & drinks', 'Biscuits & snacks', 'Sauces & ready mixes'],
    comesOn: [3],
    creditDays: 21,
    series: 'KD',
    firstNumber: 10_412,
  },
  {
    name: 'Shakti Soap Agency',
    shelves: ['Soap & care', 'Cleaning & home'],
    comesOn: [5],
    creditDays: 45,
    series: 'SSA/',
    firstNumber: 1184,
  },
  {
    name: 'Jaipur Masala Company',
    shelves: ['Masala & dry fruits'],
    comesOn: [5],
    creditDays: 30,
    series: 'JMC-',
    firstNumber: 218,
  },
  {
    name: 'Vadodara Paper Mart',
    shelves: ['School & paper'],
    comesOn: [1],
    creditDays: 30,
    series: 'VPM/',
    firstNumber: 96,
  },
]

/** Bread comes with the milk, and not with the biscuits from far away. */
const shelfOf = ({ shelf, item }: Place): string =>
  /^(Sandwich bread|Pav) /.test(item.name) ? 'Bread' : shelf

/** What to order: as much as the shelf had, or will need until he comes again; in whole boxes. */
function missingOf({ item, millis, soldMillis }: Place): number {
  const usual = usualMillis(item)
  const wanted = Math.max(usual, soldMillis * 2)
  if (millis > wanted / 2) return 0
  const box = Math.ceil(usual / 4000) * 1000
  return Math.ceil((wanted - millis) / box) * box
}

/** Those who come to the shop, what they bring, and what they still get for it. */
export class Suppliers {
  readonly #shop: Shop
  readonly #shelves: Shelves
  #unpaid: Saved<PurchaseBill>[] = []
  readonly #numbers = new Map(SUPPLIERS.map(({ name, firstNumber }) => [name, firstNumber]))

  constructor(shop: Shop, shelves: Shelves) {
    this.#shop = shop
    this.#shelves = shelves
    for (const { name, creditDays } of SUPPLIERS) {
      contacts(shop).change(this.#partyOf(name).id, {
        paymentTermsDays: creditDays || null,
        // Nobody has longer than that for the bills of a small maker.
        ...(creditDays === 45 && { msmeType: 'SMALL' }),
      })
    }
  }

  #partyOf(displayName: string) {
    const party = contacts(this.#shop).first({ displayName })
    if (!party) throw new Error(`The grocer has no supplier “${displayName}”.`)
    return party
  }

  /** Before the shop opens. */
  fillShelves(day: string): void {
    for (const supplier of SUPPLIERS) {
      if (supplier.comesOn.includes(weekdayOf(day))) this.#buy(supplier, day)
    }
  }

  #buy({ name, shelves, series }: Supplier, day: string): void {
    const places = this.#shelves.all.filter((place) => shelves.includes(shelfOf(place)))
    const wanted = places
      .map((place) => ({ place, millis: missingOf(place) }))
      .filter(({ millis }) => millis > 0)
    for (const place of places) place.soldMillis = 0
    if (wanted.length === 0) return
    const number = this.#numbers.get(name) ?? 0
    // He has other customers, too.
    this.#numbers.set(name, number + 7)
    const { id: contactId } = this.#partyOf(name)
    const sent = purchaseInput.parse({
      billDate: day,
      vendorName: name,
      contactId,
      billNumber: `${series}${number}`,
      lines: wanted.map(({ place: { item }, millis }) => ({
        description: item.name,
        hsnCode: item.hsnCode,
        productId: item.id,
        quantity: String(millis / 1000),
        unitCostPaise: item.purchasePricePaise,
        gstRateBps: item.defaultGstRateBps,
      })),
    })
    const { totalPaise } = pricedPurchase(this.#shop, sent)
    // Nobody writes paise on a bill.
    const roundOffPaise = Math.round(totalPaise / 100) * 100 - totalPaise
    const bill = addPurchase(this.#shop, pricedPurchase(this.#shop, { ...sent, roundOffPaise }))
    takeIn(this.#shop, bill, { godownId: null, serials: [] })
    for (const { place, millis } of wanted) this.#shelves.put(place, millis)
    this.#unpaid.push(bill)
  }

  /** Pays what is due by tomorrow, and who was here this morning and gives no credit. */
  payDue(day: string): void {
    const isDue = ({ dueDate }: PurchaseBill) => (dueDate ?? day) <= dayPlus(day, 1)
    for (const bill of this.#unpaid.filter(isDue)) {
      const mode = bill.dueDate ? 'BANK' : 'CASH'
      paySupplier(this.#shop, bill, {
        amountPaise: bill.totalPaise,
        mode,
        bankAccountId: null,
        reference: null,
      })
    }
    this.#unpaid = this.#unpaid.filter((bill) => !isDue(bill))
  }
}
