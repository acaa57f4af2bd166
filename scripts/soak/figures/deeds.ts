/*
 * Holds what the people of a shop may do in a simulated life: sell, buy, take and give money, send
 * goods back, spend. Each deed draws its choices from life.random and goes through the server's
 * own requests, while bills, payments and purchases to act on are read straight from its records.
 * DEEDS names them and gives each a weight, so that sales come up more often than, say,
 * cancellations. Nothing is checked here: the server may refuse a deed, and one that gets no id
 * back ends there.
 */
import { type Bill, bills } from '#server/core/bills/bills'
import { fitsOn } from '#server/core/bills/fitsOn'
import { isStranger, toAskOn } from '#server/core/figures/owedInAll'
import { creditNotes } from '#server/core/notes/creditNotes'
import { payments } from '#server/core/payments/payments'
import { type PurchaseBill, purchaseBills } from '#server/core/purchases/bills'
import { supplierPayments } from '#server/core/purchases/payments'
import type { Saved } from '#server/frame/records'
import type { Life } from './life'

type Deed = (life: Life) => Promise<unknown>

/**
 * Cash stands in two of the five places, so that it comes up more often than the others.
 */
const MODES = ['CASH', 'CASH', 'UPI', 'CARD', 'CHEQUE'] as const
const why = { reason: 'Typed twice' }

/**
 * Goods and services are drawn from one list, so a shop that has only one of them works too. The
 * discount of 7.25% rarely comes out even: on 99_99 it is 724.9275 paise, so the sums have to be
 * rounded.
 */
const linesOf = ({ random, items, services }: Life) =>
  Array.from({ length: random.whole(1, 3) }, () => ({
    ...random.pick([
      ...items.map((productId) => ({ productId })),
      ...services.map((serviceItemId) => ({ serviceItemId })),
    ]),
    quantity: String(random.whole(1, 8)),
    discountBps: random.pick([0, 0, 0, 725]),
  }))

/**
 * Null names no account. It is there twice, so with two accounts half of the four places leave the
 * account open.
 */
const anAccount = ({ random, accounts }: Life) => random.pick([null, null, ...accounts])

const issued = ({ shop, random }: Life) =>
  random.pick(bills(shop).list({ where: { status: 'ISSUED' } }))
/**
 * Like its neighbours, it finds nothing in a shop that has none yet; `to` then leaves the deed
 * out.
 */
const aPurchase = ({ shop, random }: Life) =>
  random.pick(purchaseBills(shop).list({ where: { status: 'OPEN' } }))
/**
 * Taken whatever its status, so a payment may be picked that can no longer be cancelled or
 * refunded.
 */
const aPayment = ({ shop, random }: Life) => random.pick(payments(shop).list())

/** There may be nothing yet that it could be done to. */
const to =
  <Found>(
    find: (life: Life) => Found | undefined,
    deed: (life: Life, one: Found) => unknown,
  ): Deed =>
  async (life) => {
    // Looked up when the deed is done, not when the table is built, so it sees the records as they
    // are then.
    const one = find(life)
    if (one) await deed(life, one)
  }

/** As a bill's own button takes it: the payment, and then what of it is for the bill. */
async function takeFor(life: Life, bill: Saved<Bill>, amountPaise: number, receivedOn: string) {
  // Nothing is left to ask for on a bill that is paid, and sell passes 0 for one that is not paid
  // at once.
  if (amountPaise <= 0) return
  const source = life.random.pick(MODES)
  const sent = { source, amountPaise, receivedOn, bankAccountId: anAccount(life) }
  const id = await life.make('/payments', { ...sent, contactId: bill.contactId })
  const allocations = [{ invoiceId: bill.id, amountPaise }]
  // Without the second request the money would stay on the customer's account and not be put on
  // the bill.
  if (id) await life.send(`POST /payments/${id}/allocate`, { allocations })
}

const sell: Deed = async (life) => {
  const { random, shop, kind } = life
  // One day for both the bill and its payment. 05:00 UTC is 10:30 in India, so the date is the
  // same in either zone.
  const day = life.someDay()
  const id = await life.make('/invoices', {
    contactId: random.pick(life.customers),
    invoiceDate: `${day}T05:00:00Z`,
    billDiscountBps: random.pick([0, 0, 0, 500]),
    lines: linesOf(life),
  })
  // About three in a hundred are left as drafts, which the figures have to cope with as well.
  if (!id || random.chance(0.03)) return
  await life.send(`POST /invoices/${id}/issue`, {})
  // Read again after the request, because issuing may have been refused and the sums are needed as
  // they stand now.
  const bill = bills(shop).get(id)
  if (bill.status !== 'ISSUED') return
  const isPaid = random.chance(kind.paidAtOnce / 10)
  const isPartPaid = random.chance(0.3)
  const asked = toAskOn(shop, bill)
  // paidAtOnce counts in tenths: 7 gives a chance of 0.7. A part payment is cut to what is asked,
  // so 900_00 on a bill of 250_00 becomes 250_00.
  const paise = isPaid ? asked : isPartPaid ? Math.min(asked, random.whole(1, 900_00)) : 0
  await takeFor(life, bill, paise, day)
}

/**
 * Money ahead, sometimes more than the bill comes to, then the bill, and only sometimes the one is put on the other. Who
 * orders has a name.
 */
const orderOf =
  (path: string, more: object): Deed =>
  async (life) => {
    const { random, shop } = life
    const contactId = random.pick(life.customers.filter((one) => !isStranger(shop, one)))
    const id = await life.make(path, { contactId, lines: linesOf(life), ...more })
    if (!id) return
    // Drawn without regard to the lines, so the advance can be far below or above what the order
    // comes to.
    const amountPaise = random.whole(1_00, 5_000_00)
    if (random.chance(0.6)) {
      await life.send(`POST ${path}/${id}/advance`, { amountPaise, source: random.pick(MODES) })
    }
    // Three in ten stay orders, with or without an advance.
    if (random.chance(0.3)) return
    const { data } = await life.send<{ invoiceId: string } | undefined>(
      `POST ${path}/${id}/convert-to-invoice`,
      {},
    )
    if (data && random.chance(0.8)) await life.send(`POST /invoices/${data.invoiceId}/issue`, {})
    // Drawn apart from the line above, so the advance may be put on a bill that is still a draft:
    // about 0.2 × 0.5, one in ten of those converted.
    if (data && random.chance(0.5)) await life.send(`POST ${path}/${id}/apply-advance`, {})
  }

/** Of a customer's goods. What was paid for them is given back, kept for him, or forgotten. */
async function takeBack(life: Life, bill: Saved<Bill>) {
  const { random, shop } = life
  const line = random.pick(bill.lines)
  if (!line) return
  const id = await life.make('/credit-notes', {
    originalInvoiceId: bill.id,
    reason: 'Damaged',
    lines: [{ originalInvoiceLineId: line.id, quantity: random.pick(['1', line.quantity]) }],
  })
  if (!id) return
  await life.send(`POST /credit-notes/${id}/issue`, {})
  // The bill is read again, as the one handed in dates from before the credit note. Only when
  // fitsOn falls below nought is there money to give back or keep; otherwise the credit note is
  // the end of it.
  if (creditNotes(shop).get(id).status !== 'ISSUED' || fitsOn(bills(shop).get(bill.id)) >= 0) return
  // For 'forget' nothing is sent, and the surplus stays where it is.
  const then = random.pick(['pay', 'keep', 'forget'])
  if (then === 'pay') await life.send(`POST /credit-notes/${id}/pay-back`, { source: 'CASH' })
  if (then === 'keep') await life.send(`POST /store-credit/credit-notes/${id}/keep`, {})
}

const buy: Deed = async (life) => {
  const { random } = life
  const line = () => {
    const productId = random.pick(life.items)
    const unitCostPaise = random.whole(5_00, 600_00)
    const gstRateBps = random.pick([0, 500, 1800])
    const quantity = String(random.whole(2, 30))
    return { description: 'Goods', productId, quantity, unitCostPaise, gstRateBps }
  }
  const billDate = life.someDay()
  // What is paid at once does not follow the total. The smallest bill is 2 pieces at 5_00, which
  // is 10_00 without tax and freight, while paidPaise may be 500_00.
  const id = await life.make('/purchases/bills', {
    ...random.pick(life.suppliers),
    billDate,
    billNumber: `B${random.whole(1, 1e6)}`,
    lines: [line(), ...(random.chance(0.4) ? [line()] : [])],
    freightPaise: random.pick([0, 0, 99_99]),
    paidPaise: random.pick([0, 0, 500_00]),
    paymentMode: random.pick(['CASH', 'UPI', 'CHEQUE']),
  })
  // The rest stay entered but not received.
  if (id && random.chance(0.7)) await life.send(`POST /purchases/bills/${id}/receive`, {})
}

const paySupplier: Deed = async (life) => {
  const { random, suppliers } = life
  const paid = { mode: random.pick(MODES), paidOn: life.someDay(), bankAccountId: anAccount(life) }
  // A shop may have no suppliers, or one without a contact; then only the way by a single bill is
  // left.
  const { contactId } = random.pick(suppliers) ?? {}
  if (contactId && random.chance(0.4)) {
    const sent = { ...paid, amountPaise: random.whole(50_00, 5_000_00) }
    // Money for the supplier as a whole: either put on the open bills or kept as an advance.
    const how = random.pick([{ onBills: true }, { isAhead: true }])
    return life.send(`POST /purchases/suppliers/${contactId}/payments`, { ...sent, ...how })
  }
  // Any open purchase, not only one of the supplier drawn above.
  const bill = aPurchase(life)
  if (!bill) return
  // Measured by the whole total and not by what is still owed, so a second payment can ask for
  // more than is left.
  const amountPaise = random.pick([bill.totalPaise, random.whole(1, bill.totalPaise)])
  return life.send(`POST /purchases/bills/${bill.id}/payments`, { ...paid, amountPaise })
}

async function sendBack(life: Life, bill: Saved<PurchaseBill>) {
  // The `!` holds because buy sends each purchase with at least one line.
  const line = life.random.pick(bill.lines)!
  const id = await life.make('/debit-notes', {
    originalPurchaseBillId: bill.id,
    purchaseBillLineId: line.id,
    quantity: life.random.pick([line.quantity, '1']),
    reason: 'Torn',
  })
  if (id) await life.send(`POST /debit-notes/${id}/issue`, {})
}

async function chargeMore({ make, send }: Life, { id: originalInvoiceId, lines }: Saved<Bill>) {
  // Added to each piece of the first line: with 4 pieces, 10_50 makes 42_00 more before tax.
  const added = { originalInvoiceLineId: lines[0]?.id, additionalUnitPricePaise: 10_50 }
  const id = await make('/sales-debit-notes', {
    originalInvoiceId,
    reason: 'Short',
    lines: [added],
  })
  if (id) await send(`POST /sales-debit-notes/${id}/issue`, {})
}

/**
 * Cheques from customers and to suppliers are kept in two places, under `source` and `mode`, but
 * are cleared or bounced by the same requests, so they are drawn from one list.
 */
const aCheque = ({ shop, random }: Life) =>
  random.pick<{ id: string }>([
    ...payments(shop).list({ where: { source: 'CHEQUE' } }),
    ...supplierPayments(shop).list({ where: { mode: 'CHEQUE' } }),
  ])

const moveMoney: Deed = async ({ random, accounts, send, today }) => {
  // toReversed gives a new array, so the order of the accounts in life stays as it is. With fewer
  // than two accounts one side is missing and nothing is moved.
  const [from, into] = random.chance(0.5) ? accounts : accounts.toReversed()
  if (!from || !into) return
  await send('POST /bank-accounts/transfers', {
    fromBankAccountId: from,
    toBankAccountId: into,
    amountPaise: random.whole(1, 900_00),
    transferredAt: today(),
  })
}

/**
 * A chance that fails gives false, and spreading false adds no fields, so about four in five
 * expenses name no vendor and pay no debt.
 */
const spend: Deed = (life) =>
  life.send('POST /finance/expenses', {
    taxablePaise: life.random.whole(20_00, 2_500_00),
    gstRateBps: life.random.pick([0, 0, 1800]),
    expenseDate: life.someDay(),
    paymentSource: life.random.pick(['CASH', 'UPI', 'BANK']),
    bankAccountId: anAccount(life),
    category: life.random.pick(['Rent', 'Tea & snacks', 'Repairs', 'Salaries']),
    // What is owed to a supplier is paid by it.
    ...(life.random.chance(0.2) && { vendorName: 'Anand Mill', paysDebt: true }),
  })

/** A deed, and how often it is done beside the others. */
export const DEEDS: Readonly<Record<string, readonly [often: number, deed: Deed]>> = {
  sells: [16, sell],
  'takes money for a bill': [
    5,
    to(issued, (life, bill) => takeFor(life, bill, toAskOn(life.shop, bill), life.someDay())),
  ],
  'takes money on account': [
    4,
    (life) =>
      life.make('/payments', {
        source: life.random.pick(MODES),
        amountPaise: life.random.whole(50_00, 3_000_00),
        contactId: life.random.pick(life.customers),
        receivedOn: life.someDay(),
        bankAccountId: anAccount(life),
      }),
  ],
  'takes an order': [2, orderOf('/sales-orders', {})],
  'takes in a job': [2, orderOf('/job-orders', { itemName: 'Scooter', problem: 'Noise' })],
  'takes goods back': [3, to(issued, takeBack)],
  'charges more for a bill': [1, to(issued, chargeMore)],
  'changes a bill': [
    1,
    to(issued, (life, { id }) => life.send(`PATCH /invoices/${id}`, { lines: linesOf(life) })),
  ],
  'cancels a bill': [
    1,
    to(issued, (life, { id }) => life.send(`POST /invoices/${id}/cancel`, why)),
  ],
  'cancels a payment': [
    1,
    to(aPayment, (life, { id }) => life.send(`POST /payments/${id}/cancel`, why)),
  ],
  'gives money back': [
    1,
    to(aPayment, (life, { id, amountPaise }) =>
      life.send(`POST /payments/${id}/refund`, {
        amountPaise: life.random.whole(1, amountPaise),
        ...why,
      }),
    ),
  ],
  'hears of a cheque': [
    3,
    to(aCheque, (life, { id }) =>
      life.random.chance(0.7)
        ? life.send(`POST /cheques/${id}/clear`, {})
        : life.send(`POST /cheques/${id}/bounce`, { reason: 'No funds' }),
    ),
  ],
  buys: [5, buy],
  'pays a supplier': [4, paySupplier],
  'sends goods back': [1, to(aPurchase, sendBack)],
  'takes back a purchase': [
    1,
    to(aPurchase, (life, { id }) => life.send(`DELETE /purchases/bills/${id}`)),
  ],
  spends: [4, spend],
  'earns beside its sales': [
    1,
    (life) =>
      life.send('POST /finance/other-income', {
        taxablePaise: life.random.whole(10_00, 400_00),
        gstRateBps: life.random.pick([0, 1800]),
        incomeDate: life.someDay(),
        receiptSource: life.random.pick(['CASH', 'UPI']),
        category: 'Scrap',
      }),
  ],
  'takes goods out': [
    1,
    (life) =>
      life.send('POST /inventory/stock-entries', {
        direction: 'OUT',
        reason: life.random.pick(['DAMAGED', 'OWN_USE', 'ON_APPROVAL']),
        lines: [{ productId: life.random.pick(life.items), quantity: '2' }],
      }),
  ],
  'moves money': [1, moveMoney],
}
