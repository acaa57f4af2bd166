/*
 * Checks that undoing a deed leaves no trace in the figures of a shop. Each case seeds a shop of
 * its own, gathers the figures from every list, runs a chain of requests that ends by taking
 * itself back, and gathers them again. Records made since the seeding are left out of both
 * readings, so what is compared is how the older records and the sums of the shop were touched.
 * The first reading has to come before the deed.
 */
import { expect, test } from 'vitest'
import { seedShop } from '../demo/seedShop'
import type { Trade } from '../demo/trades'
import type { Kind } from '../frame/kinds'
import { routesOf } from '../frame/routes'
import { testServer } from '../frame/testServer'
import { AREAS } from './table'

interface Made {
  id: string
}

const TODAY = '2026-12-22'
/**
 * One query string serves all the lists, so it carries every name under which they may ask for a
 * day or a period. All of them end on TODAY, the day on which the deeds are dated.
 */
const PERIOD = `from=2026-04-01&to=${TODAY}&asOf=${TODAY}&day=${TODAY}&date=${TODAY}&month=2026-12&limit=100`

/** Every list and every report of a shop; those that draw a paper, or think up a barcode, tell no figures. */
const LISTS = routesOf(AREAS)
  .filter(({ method, path, open }) => method === 'GET' && !open && !path.includes('{'))
  .map(({ path }) => path.replace('/api/v1', ''))
  .filter((path) => !/pdf|csv|sheet$|barcode|backup|activity/.test(path))

/**
 * Looks at the end of a field's name, in any case: "totalPaise" and "amountDue" count, "paidAt"
 * does not.
 */
const IS_FIGURE =
  /(paise|quantity|qty|quantityonhand|instock|grams|points|litres|bags|left|owed|due)$/i

/** The sums and quantities in an answer. What the records that are new say of themselves is left out. */
function figuresIn(value: unknown, isNew: (id: string) => boolean, name = ''): unknown {
  // An array hands its own name down, so bare numbers under "quantity" still count. Rows without
  // figures are dropped, and an array with none left counts as absent.
  if (Array.isArray(value)) {
    const rows = value.map((one) => figuresIn(one, isNew, name)).filter((one) => one !== undefined)
    return rows.length > 0 ? rows : undefined
  }
  if (typeof value !== 'object' || value === null) {
    // Zero counts the same as absent, also as text: "0.000" becomes 0 and is left out. A sum that
    // went from nothing to 0 is therefore no difference.
    return IS_FIGURE.test(name) && Number(value) !== 0 ? value : undefined
  }
  const fields = Object.entries(value)
  // One field that holds a new id drops the whole object with all that is nested in it. A new bill
  // goes this way, and so does an older record's row that points to it.
  if (fields.some(([, one]) => typeof one === 'string' && isNew(one))) return undefined
  const told = fields
    .map(([field, one]) => [field, figuresIn(one, isNew, field)] as const)
    .filter(([, one]) => one !== undefined)
  return told.length > 0 ? Object.fromEntries(told) : undefined
}

/**
 * Gives a deed three tools on a freshly seeded shop: ask sends a request that must succeed,
 * figures reads all lists, and some picks a seeded record.
 */
async function open(trade: Trade) {
  const { database, join } = testServer(AREAS, `${TODAY}T06:00:00Z`)
  const shop = seedShop(database, trade)
  const { send } = join(shop)
  const ask = async <Data = Made>(route: string, body: object = {}): Promise<Data> => {
    const headers = { 'X-Device-Id': 'till-1', 'X-Edit-Reason': 'Typed twice' }
    // GET and DELETE go out without a body, whatever was passed.
    const sent = /^(GET|DELETE)/.test(route) ? undefined : body
    const { data, error } = await send<Data>(route, sent, headers)
    // The route stands on both sides only so that a failure names the request that went wrong.
    expect([route, error]).toEqual([route, undefined])
    return data
  }
  const ids = () =>
    shop.rows<Made>('SELECT id FROM records WHERE business_id = :business').map(({ id }) => id)
  // Taken right after seeding, and never again: whatever gets an id later counts as new.
  const first = new Set(ids())
  const figures = async () => {
    // Worked out at each reading, since the deed adds records between the two.
    const since = new Set(ids().filter((id) => !first.has(id)))
    const told = new Map<string, unknown>()
    for (const path of LISTS) {
      const { data } = await send(`GET ${path}?${PERIOD}`)
      told.set(
        path,
        figuresIn(data, (id) => since.has(id)),
      )
    }
    return told
  }
  // Takes for granted that the seed holds such a record; the exclamation mark only quiets the type
  // checker.
  const some = <Data extends object>(kind: Kind, where: Partial<Data> = {}) =>
    shop.records<Data>(kind).first(where as object)!
  return { ask, figures, some }
}

type Open = Awaited<ReturnType<typeof open>>
const why = { reason: 'Typed twice' }

/** Each goes some steps on from what was done first, and takes all of it back. */
const DEEDS: Record<string, [Trade, (shop: Open) => Promise<void>]> = {
  'a supplier’s bill that was taken in, paid and put right': [
    'kirana',
    async ({ ask, some }) => {
      // The cost is 9000 paise, or 90 rupees, and 500 basis points are 5 percent.
      const goods = { productId: some('product').id, unitCostPaise: 90_00, gstRateBps: 500 }
      const paper = (quantity: string) => ({
        contactId: some('contact', { type: 'VENDOR' }).id,
        vendorName: 'Patel',
        billDate: TODAY,
        lines: [{ ...goods, description: 'Rice', quantity }],
      })
      const { id } = await ask('POST /purchases/bills', paper('10'))
      const bill = `/purchases/bills/${id}`
      await ask(`POST ${bill}/receive`, { serials: [] })
      await ask(`POST ${bill}/payments`, { amountPaise: 100_00, mode: 'CASH' })
      // The bill falls from 10 × 9000 = 90000 paise to 4 × 9000 = 36000 before tax, after the
      // goods came in and 10000 were paid.
      await ask(`PATCH ${bill}`, paper('4'))
      // Neither the goods nor the payment is taken back by a request of its own, so this one has
      // to undo both.
      await ask(`DELETE ${bill}`)
    },
  ],
  'a bill that was paid, put right and credited in part': [
    'kirana',
    async ({ ask, some }) => {
      const contactId = some('contact', { type: 'CUSTOMER' }).id
      const sold = (quantity: string) => ({
        lines: [{ productId: some('product').id, quantity }],
      })
      const paper = { contactId, invoiceDate: `${TODAY}T06:00:00Z`, ...sold('6') }
      const { id } = await ask('POST /invoices', paper)
      // The answer is kept because its line ids are needed to change the line and to credit it.
      const bill = await ask<Made & { lines: Made[] }>(`POST /invoices/${id}/issue`)
      const money = { contactId, amountPaise: 10_00, source: 'CASH' }
      const { id: paymentId } = await ask('POST /payments', money)
      const allocations = [{ invoiceId: id, amountPaise: 10_00 }]
      await ask(`POST /payments/${paymentId}/allocate`, { allocations })
      await ask(`PATCH /invoices/${id}`, { lines: [{ ...bill.lines[0], quantity: '4' }] })
      // One of the 4 that are left on the bill is credited, not one of the first 6.
      const lines = [{ originalInvoiceLineId: bill.lines[0]!.id, quantity: '1' }]
      const back = { originalInvoiceId: id, reason: 'Torn', lines }
      const note = await ask('POST /credit-notes', back)
      await ask(`POST /credit-notes/${note.id}/issue`)
      await ask(`POST /payments/${paymentId}/cancel`, why)
      // The credit note is not cancelled by itself, so cancelling the bill must also leave nothing
      // of it in the figures.
      await ask(`POST /invoices/${id}/cancel`, why)
    },
  ],
  'goods that were made for an order and sent': [
    'manufacturing',
    async ({ ask, some }) => {
      // Starts from a seeded order, so its own figures are compared too and must return to what
      // they were.
      const { id, productId } = some<{ productId: string; status: string }>('workOrder', {
        status: 'OPEN',
      })
      const run = { productId, quantity: '4', producedOn: TODAY, workOrderId: id }
      const made = await ask('POST /manufacturing/production', run)
      const order = `POST /manufacturing/work-orders/${id}`
      const sent = await ask(`${order}/dispatch`, { quantity: '2' })
      // Undone in reverse: the 2 that were sent come back first, so that the run of 4 is whole
      // again when it is cancelled.
      await ask(`${order}/dispatches/${sent.id}/cancel`, why)
      await ask(`POST /manufacturing/production/${made.id}/cancel`, why)
    },
  ],
}

test.each(Object.entries(DEEDS))(
  'undone, %s leaves every figure of the shop as it was',
  async (_, [trade, deed]) => {
    const shop = await open(trade)
    // The first till to open would be there afterwards.
    await shop.ask('POST /pos-counter-sessions', { stationName: 'M1' })
    // Read after the till was opened, so that the session is there in both readings.
    const before = await shop.figures()
    await deed(shop)
    expect(await shop.figures()).toEqual(before)
  },
)
