import { eq, notEq } from '#/store/clauses'
import type { Invoice } from '#/store/records/Invoice'
import type { LocalLine } from '#/store/writes/localBill'
import type { Clock } from './Clock'
import { type Deeds, deskDeeds, isOfYard, type Yard } from './deskDeeds'
import type { Phone } from './Phone'
import type { Random } from './random'

export interface Typed {
  phone: string
  /** Null when the record was deleted: what was typed just before may go with it. */
  name: string | null
  at: number
  /** False while nobody was told that it is saved: the phone may have died just before or after. */
  isSaved: boolean
}

/** A bill as somebody wrote it, at first or anew. */
export interface Written {
  phone: string
  /** The items by their ids on the phone, with their quantities. */
  lines: string[]
  /** What the customer was told, once the bill was saved. */
  totalPaise?: number
  isSaved: boolean
}

/** What people were told is saved, by the ids that it has on their phones. */
export interface Journal {
  names: Map<string, Typed[]>
  /** Opening stock in thousandths. */
  openings: Map<string, number>
  bills: Map<string, Written[]>
  payments: Map<string, { phone: string; billId: string; amountPaise: number }>
  /** The server's ids of what was on phones that were signed out since, by the ids that it had there. */
  moved: Map<string, string>
  /** Whether the owner changed how the shop bills: without a number on paper, the books price a bill anew. */
  isRepriced: boolean
  deeds: Deeds
}

export const emptyJournal = (): Journal => ({
  names: new Map(),
  openings: new Map(),
  bills: new Map(),
  payments: new Map(),
  moved: new Map(),
  isRepriced: false,
  deeds: new Map(),
})

const DAY_MS = 86_400_000
const PICTURE = 'data:image/png;base64,iVBORw0KGgo='
const CODES = ['3401', '3306', '1905', '2106']
const RATES = [0, 500, 1800]

/** Refusals that tell the truth: what was not saved is not expected in the books. */
const HONEST = [
  'This bill has already been sent and issued',
  'This bill already has its final number',
  'This bill is on its way to your books',
]

interface World {
  clock: Clock
  random: Random
  journal: Journal
  say: (what: string) => void
  signIn: (phone: Phone) => Promise<void>
  tidyDrafts: () => void
  /** The owner registers the shop for GST, or ends that. */
  changeShop: () => void
  yard: Yard
}

/** Somebody at the till: one thing after another is done, some with a form open for a while. */
export function actions(
  phone: Phone,
  { clock, random, journal, say, signIn, tidyDrafts, changeShop, yard }: World,
) {
  const { app } = phone
  const live = eq('deleted_at', null)
  const newName = (what: string) => `${what} ${random.uuid().slice(0, 8)}`
  const formIsOpen = () => clock.sleep(random.chance(0.5) ? 0 : random.whole(1, 20_000))

  /** Notes what is being typed; the function that it gives notes that it was saved. */
  function typing(id: string, name: string | null): () => void {
    const typed: Typed = { phone: phone.name, name, at: clock.now, isSaved: false }
    journal.names.set(id, [...(journal.names.get(id) ?? []), typed])
    say(`${phone.name} calls ${id} ${name}`)
    return () => {
      typed.isSaved = true
    }
  }

  function writing(id: string, lines: readonly LocalLine[]): (bill: Invoice) => void {
    const written: Written = {
      phone: phone.name,
      lines: lines.map(({ product, qty }) => `${qty} ${product?.id}`),
      isSaved: false,
    }
    journal.bills.set(id, [...(journal.bills.get(id) ?? []), written])
    return ({ totalPaise }) => {
      written.isSaved = true
      written.totalPaise = totalPaise
    }
  }

  const anyParty = async () => {
    const parties = await app.customers.query(live).fetch()
    return random.pick(parties.filter((party) => !isOfYard(party)))
  }
  const anyItem = async () => {
    const items = await app.products.query(live).fetch()
    return random.pick(items.filter((item) => !isOfYard(item)))
  }

  async function linesOfBill() {
    const items = (await app.products.query(live).fetch()).filter((item) => !isOfYard(item))
    return Array.from({ length: random.whole(1, 3) }, () => random.pick(items)).flatMap((product) =>
      product
        ? [
            {
              product,
              qty: random.pick(['1', '2', '0.5', '12.345']) ?? '1',
              priceIncludesTax: random.chance(0.5),
              discountBps: random.chance(0.2) ? 750 : 0,
            },
          ]
        : [],
    )
  }

  async function sell(): Promise<Invoice | null> {
    const [customer, lines] = [await anyParty(), await linesOfBill()]
    if (!customer || lines.length === 0) return null
    const charges = random.chance(0.2)
      ? [{ name: 'Packing', amountPaise: 1234, gstRateBps: 1800, sacCode: '998540' }]
      : []
    const options = random.chance(0.2) ? { billDiscountBps: 250, noAutoSend: true } : {}
    const bill = await app.createLocalInvoice(customer, lines, { charges, options })
    writing(bill.id, lines)(bill)
    return bill
  }

  async function rewrite(bill: Invoice): Promise<void> {
    const paid = await app.payments.query(eq('invoice_id', bill.id)).count()
    const [customer, lines] = [await anyParty(), await linesOfBill()]
    if (paid > 0 || !customer || lines.length === 0) return
    const saved = writing(bill.id, lines)
    try {
      saved(await app.updateLocalInvoice(bill, customer, lines))
    } catch (error) {
      if (!HONEST.some((said) => String(error).includes(said))) throw error
    }
  }

  return {
    ...deskDeeds(phone, { random, deeds: journal.deeds, yard, formIsOpen }),
    async addParty() {
      const name = newName('Party')
      const party = await app.addCustomer({ name, phone: '9825012345' })
      typing(party.id, name)()
    },
    async renameParty() {
      const party = await anyParty()
      await formIsOpen()
      const name = newName('Party')
      if (!party) return
      const saved = typing(party.id, name)
      await app.updateCustomer(party, { name, creditLimitPaise: random.whole(0, 9) * 100 })
      saved()
    },
    async deleteParty() {
      const party = await anyParty()
      await formIsOpen()
      if (!party) return
      typing(party.id, null)()
      await app.deleteCustomer(party)
    },
    async restoreParty() {
      const deleted = await app.customers.query(notEq('deleted_at', null)).fetch()
      const party = random.pick(deleted)
      await formIsOpen()
      if (party) await app.restoreCustomer(party)
    },
    async addItem() {
      const name = newName('Item')
      const isStocked = random.chance(0.3)
      const main = random.chance(0.3) ? await anyItem() : null
      const size = main && !main.parentProductId ? { parentProductId: main.id } : {}
      const item = await app.addProduct({
        name,
        hsnCode: random.pick(CODES) ?? '3401',
        unit: 'PCS',
        sellingPricePaise: random.whole(100, 99_999),
        gstRateBps: random.pick(RATES) ?? 0,
        ...(size.parentProductId ? { ...size, variantSize: 'M' } : {}),
        ...(isStocked ? { stock: { openingQty: '40', reorderLevel: '5' } } : {}),
        ...(random.chance(0.2) ? { imageDataUrl: PICTURE } : {}),
      })
      typing(item.id, name)()
      journal.openings.set(item.id, isStocked ? 40_000 : 0)
    },
    async renameItem() {
      const item = await anyItem()
      await formIsOpen()
      const name = newName('Item')
      if (!item) return
      const saved = typing(item.id, name)
      await app.updateProduct(item, {
        name,
        sellingPricePaise: random.whole(100, 99_999),
        ...(random.chance(0.3) ? { sku: random.uuid().slice(0, 6) } : {}),
        ...(random.chance(0.2) ? { gstRateBps: random.pick(RATES) ?? 0 } : {}),
        ...(random.chance(0.2) ? { reorderLevel: String(random.whole(1, 9)) } : {}),
      })
      saved()
    },
    async deleteItem() {
      const item = await anyItem()
      await formIsOpen()
      if (!item) return
      typing(item.id, null)()
      await app.deleteProduct(item)
    },
    async restoreItem() {
      const item = random.pick(await app.products.query(notEq('deleted_at', null)).fetch())
      await formIsOpen()
      if (item) await app.restoreProduct(item)
    },
    async sellOnCredit() {
      await sell()
    },
    async sellForMoney() {
      const bill = await sell()
      if (!bill || bill.totalPaise < 2) return
      const first = random.whole(1, bill.totalPaise - 1)
      for (const [source, amount] of [
        ['CASH', first],
        ['UPI', bill.totalPaise - first],
      ] as const) {
        const payment = await app.recordCashPayment(bill, amount, source)
        journal.payments.set(payment.id, {
          phone: phone.name,
          billId: bill.id,
          amountPaise: amount,
        })
      }
    },
    async changeBill() {
      const bill = random.pick(await app.invoices.query(eq('sync_status', 'pending')).fetch())
      await formIsOpen()
      if (bill) await rewrite(bill)
    },
    /** The bill is on its way to the books when something on it has to change. */
    async thinkAgain() {
      const bill = await sell()
      void app.syncNow()
      await clock.sleep(random.whole(0, 4000))
      if (bill) await rewrite(bill)
    },
    async correctItem() {
      const item = await anyItem()
      if (!item) return
      const sku = random.uuid().slice(0, 6)
      await app.updateProduct(item, { sku })
      void app.syncNow()
      await clock.sleep(random.whole(0, 3000))
      const name = newName('Item')
      const saved = typing(item.id, name)
      await app.updateProduct(item, { name })
      saved()
    },
    sync: () => app.syncNow(),
    askForNumbers: () => app.refreshOfflineLine(),
    /** Somebody goes home and signs out, with whatever is under way. */
    async signOut() {
      const left = await app.leaveDevice(
        {
          unsynced: app.deviceUnsynced,
          push: app.pushNowAndWait,
          wipe: app.wipeLocalShop,
          async wipeSent() {
            if (await app.hasUnsentDeletions()) await app.pushNowAndWait()
            for (const rows of await Promise.all([
              app.customers.query().fetch(),
              app.products.query().fetch(),
              app.invoices.query().fetch(),
              app.payments.query().fetch(),
            ])) {
              for (const { id, serverId } of rows) if (serverId) journal.moved.set(id, serverId)
            }
            return app.wipeSentShop()
          },
        },
        {},
      )
      if (!left.ok) return
      say(`${phone.name} SIGNED OUT`)
      await app.clearSession()
      app.forgetBusiness()
      await signIn(phone)
    },
    /** At the desk somebody wonders about drafts that nobody issues. */
    async cancelDrafts() {
      tidyDrafts()
    },
    async changeShop() {
      changeShop()
    },
    async setClock() {
      phone.clockErrorMs = (random.pick([0, -20, -1, -0.01, 0.1, 2, 120]) ?? 0) * DAY_MS
      say(`${phone.name} has its clock ${phone.clockErrorMs / DAY_MS} days ahead`)
    },
    async lineGoes() {
      phone.network.isConnected = false
      await clock.sleep(random.whole(1000, 120_000))
      phone.network.isConnected = true
      await app.syncNow()
    },
  }
}

/** What happens how often. */
export const HABITS: readonly (keyof ReturnType<typeof actions>)[] = [
  'addParty',
  'renameParty',
  'renameParty',
  'deleteParty',
  'restoreParty',
  'addItem',
  'renameItem',
  'renameItem',
  'deleteItem',
  'restoreItem',
  'sellOnCredit',
  'sellForMoney',
  'sellForMoney',
  'sellForMoney',
  'changeBill',
  'thinkAgain',
  'thinkAgain',
  'correctItem',
  'sync',
  'sync',
  'sync',
  'sync',
  'lineGoes',
  'askForNumbers',
  'setClock',
  'changeShop',
  'signOut',
  'cancelDrafts',
  'takeLot',
  'correctLot',
  'auction',
  'writeReceipt',
  'correctReceipt',
  'readFridge',
]
