/*
 * Checks that whatever moves cash at any of these desks moves the expected cash of the open drawer
 * and today's cash sheet by the same amount. Nearly everything goes through `moves`, which
 * measures both before and after a request made from the till. Set-up that should not count is
 * sent with `make` or `send`, outside that measurement. The entries of `DEEDS` run one after
 * another on one shared shop and leave records behind, so they compare differences and never
 * totals. A separate test with its own shop covers entries dated to the day before, typed just
 * after midnight.
 */
import { expect, test } from 'vitest'
import type { CashSheet } from '#/books/accounting/client'
import type { SupplierStatement } from '#/documents/purchases/suppliers/client'
import { addCreditReceipt } from '../core/purchases/creditClaims'
import { setRegistered } from '../core/business/registrations'
import { testShop } from '../demo/testShop'

interface Made {
  /**
   * The id is all that most steps need of an answer, to correct or undo the record later.
   */
  id: string
}

/**
 * The drawer is opened on this day and the cash sheet is read for it, so an entry with any other
 * date should leave both alone.
 */
const TODAY = '2026-12-22'
const { make, phone, shop, clock, send } = testShop('kirana', `${TODAY}T06:00:00Z`)
const till = phone('till-1')
setRegistered(shop, 'girvi', true)

const cashBox = await make('/bank-accounts', { type: 'CASH', name: 'Shop cash' })
const bank = await make('/bank-accounts', { type: 'BANK', name: 'SBI' })
const customer = await make('/contacts', { displayName: 'Asha Rao', stateCode: '24' })
const farmer = await make('/contacts', { displayName: 'Ramu', type: 'VENDOR' })
// Opened from the till itself, so the requests that `moves` sends come from the device that has
// the drawer. The float of 50,000.00 is more than the largest single payout below, 20,000.00.
await till('POST /pos-counter-sessions', { stationName: 'M1', openingFloatPaise: 50_000_00 })

/** What the drawer of the till should hold, and what the books have of today's cash. */
async function cash() {
  // One session is opened in this shop, so the first in the list is the till's. The books give
  // only what came in less what went out, without the float; the two figures differ, but their
  // changes can be compared.
  const { data: drawers } = await till<{ expectedCashPaise: number }[]>('GET /pos-counter-sessions')
  const { data: books } = await till<CashSheet>('GET /bank-accounts/cash-sheet')
  return {
    drawer: drawers[0]!.expectedCashPaise / 100,
    books: (books.inPaise - books.outPaise) / 100,
  }
}

/** The till does it, and as many rupees come in as are named here, or below zero go out: no more, and no less. */
async function moves<Data = Made>(rupees: number, route: string, body: object = {}): Promise<Data> {
  // Reading both sides right before and right after makes a deed independent of what earlier ones
  // left in the drawer. The comparison is exact, which works because the amounts used here are
  // whole rupees.
  const before = await cash()
  const { data, error } = await till<Data>(route, body, { 'X-Edit-Reason': 'Typed twice' })
  expect(error).toBeUndefined()
  const after = await cash()
  const moved = { drawer: after.drawer - before.drawer, books: after.books - before.books }
  expect(moved, route).toEqual({ drawer: rupees, books: rupees })
  return data
}

const why = { reason: 'Typed twice' }
/**
 * Takes rupees and sends paise, so `inCash(300)` is an amount of 30000.
 */
const inCash = (rupees: number) => ({ amountPaise: rupees * 100, source: 'CASH' })
/**
 * `rupees` is what should come back into the drawer: 0 if the expense was paid from the bank, and
 * below zero if the entry stood for money that had come in.
 */
const voidExpense = (rupees: number, id: string) =>
  moves(rupees, `POST /finance/expenses/${id}/void`, why)
/** Of a desk that books an expense, and answers with something else. */
const newestExpense = async () =>
  (await send<{ items: Made[] }>('GET /finance/expenses?limit=1')).data.items[0]!.id

/** Each does what moves cash on one desk, corrects it where that can be done, and undoes it again. */
const DEEDS: Record<string, () => Promise<unknown>> = {
  'a payment': async () => {
    const { id } = await moves(300, 'POST /payments', { ...inCash(300), contactId: customer.id })
    // Changing the way of payment has to take the whole 300 out of the drawer again. The next step
    // changes way and amount together, so it brings in 250 and not 300.
    await moves(-300, `PATCH /payments/${id}`, { source: 'UPI' })
    await moves(250, `PATCH /payments/${id}`, { source: 'CASH', amountPaise: 250_00 })
    const cameOn = (day: string) => ({ receivedAt: `${day}T00:00:00.000Z` })
    // Dated to the day before, the payment belongs to a day on which this drawer was not open, so
    // the 250 leaves it. Setting the date back to today brings it in again, ready to be cancelled.
    await moves(-250, `PATCH /payments/${id}`, cameOn('2026-12-21'))
    await moves(250, `PATCH /payments/${id}`, cameOn(TODAY))
    await moves(-250, `POST /payments/${id}/cancel`, why)
  },
  'money given back': async () => {
    // Nobody had opened a shift where it was taken.
    const paid = await make('/payments', { ...inCash(300), contactId: customer.id })
    const back = { amountPaise: 100_00, reason: 'Paid too much' }
    // The 300 never went into this drawer, yet the 100 leaves it: what counts is the till that
    // pays out. No source is named, so the refund goes the way the payment came, in cash.
    await moves(-100, `POST /payments/${paid.id}/refund`, back)
  },
  'goods that came back': async () => {
    const lines = [
      {
        description: 'Kettle',
        hsnCode: '8516',
        unitPricePaise: 500_00,
        gstRateBps: 0,
        quantity: '1',
      },
    ]
    const bill = await make('/invoices', {
      contactId: customer.id,
      invoiceDate: `${TODAY}T06:00:00Z`,
      lines,
    })
    await make(`/invoices/${bill.id}/issue`, {})
    const { id } = await moves(500, 'POST /payments', { ...inCash(500), contactId: customer.id })
    const allocations = [{ invoiceId: bill.id, amountPaise: 500_00 }]
    // Setting a payment against a bill changes what the customer owes, not the cash. The same goes
    // for issuing the credit note below; the 500 goes out only at the pay-back.
    await moves(0, `POST /payments/${id}/allocate`, { allocations })
    // The credit note has to name the line of the bill that it returns, and the id of that line is
    // read from the bill.
    const sold = await send<{ lines: Made[] }>(`GET /invoices/${bill.id}`)
    const back = [{ originalInvoiceLineId: sold.data.lines[0]!.id, quantity: '1' }]
    const paper = { originalInvoiceId: bill.id, reason: 'Broken', lines: back }
    const note = await make('/credit-notes', paper)
    await moves(0, `POST /credit-notes/${note.id}/issue`)
    await moves(-500, `POST /credit-notes/${note.id}/pay-back`, { source: 'CASH' })
  },
  'an expense': async () => {
    const tea = { taxablePaise: 120_00, gstRateBps: 0, category: 'Tea', expenseDate: TODAY }
    const sent = { ...tea, paymentSource: 'CASH', bankAccountId: cashBox.id }
    const { id } = await moves(-120, 'POST /finance/expenses', sent)
    // The form sends the account along that it was entered with.
    const correct = (rupees: number, paymentSource: string, more: object = {}) =>
      moves(rupees, `PATCH /finance/expenses/${id}`, { ...sent, paymentSource, ...more })
    await correct(120, 'UPI')
    await correct(-120, 'CASH')
    // From 120 down to 100, just the difference of 20 comes back. The void after it then returns
    // 100, what the expense stands at by now, and not the 120 first entered.
    await correct(20, 'CASH', { taxablePaise: 100_00 })
    await voidExpense(100, id)
    // Whoever names a bank account took the money from there.
    const fromBank = { ...sent, bankAccountId: bank.id }
    // The source still says CASH here, but the account named is a bank, so neither booking nor
    // voiding moves the drawer.
    await voidExpense(0, (await moves(0, 'POST /finance/expenses', fromBank)).id)
  },
  'an expense that pays what is owed': async () => {
    const party = async (displayName: string, more: object = {}) =>
      (await make('/contacts', { displayName, type: 'VENDOR', ...more })).id
    // A debt of 900.00 leaves room for both payments of 300 that the loop makes to each name.
    const lines = [{ description: 'Sugar', quantity: '1', unitCostPaise: 900_00, gstRateBps: 0 }]
    const bill = { billDate: TODAY, lines }
    await make('/purchases/bills', { ...bill, vendorName: 'Kamla' })
    // Money from a customer with no bill to set it against is money that the shop owes. It came by
    // UPI, so it does not touch the drawer.
    await make('/payments', {
      amountPaise: 900_00,
      source: 'UPI',
      receivedOn: '2026-12-20',
      contactId: await party('Savita', { type: 'CUSTOMER' }),
    })
    const contactId = await party('Salim')
    // Labour is owed once the work is received. Nothing is paid here, so these steps need no
    // measuring.
    const { id: workId } = await make('/job-work', { contactId, kind: 'JOB_WORK', title: 'Hems' })
    await make(`/job-work/${workId}/receive`, { unit: 'PCS', labourPaise: 900_00 })
    const ring = { title: 'Ring', metal: 'GOLD', purity: '22k', gstKind: 'NONE' }
    const labour = { labourMode: 'PER_PIECE', labourRateRs: '900' }
    const { id: jobId } = await make('/jewellery/karigar-jobs', {
      contactId: await party('Soni'),
      ...ring,
      ...labour,
    })
    await make(`/jewellery/karigar-jobs/${jobId}/issue`, { weightG: '5' })
    await make(`/jewellery/karigar-jobs/${jobId}/receive`, { pieces: 1, netG: '5' })
    const terms = { loanType: 'TERM', annualRateBps: 0, tenureMonths: 3, principalPaise: 900_00 }
    await make('/loans', { lenderName: 'Uncle', ...terms, startDate: '2026-12-01' })
    const own = { ownerKind: 'INDIVIDUAL', vehicleNo: 'GJ 23 AT 7007', kind: 'OWN' }
    const { id: vehicleId } = await make('/fleet/vehicles', own)
    // The driver has no bill at all; he is known by his name and by the trip made for him below.
    const { id: driverId } = await make('/fleet/drivers', { name: 'Karim', phone: '9825077777' })
    await make('/fleet/trips', { vehicleId, driverId, fromPlace: 'Anand', toPlace: 'Pune' })
    const hired = { ...own, vehicleNo: 'GJ 06 XX 7008', kind: 'MARKET' }
    await make('/fleet/hire-bills', {
      vehicleId: (await make('/fleet/vehicles', hired)).id,
      ownerName: 'Om Carriers',
      ownerKind: 'INDIVIDUAL',
      declared194C6: false,
      hirePaise: 600_00,
      extraPaise: 0,
      advancePaise: 300_00,
    })
    // `paysDebt` asks for the expense to settle what is owed to the name given. Each name stands
    // for another kind of debt: a bill, a customer's credit, job work, a karigar, a loan, a driver
    // and a hired lorry.
    const sent = { taxablePaise: 300_00, gstRateBps: 0, paymentSource: 'CASH', paysDebt: true }
    for (const vendorName of [
      'Kamla',
      'Savita',
      'Salim',
      'Soni',
      'Uncle',
      'Karim',
      'Om Carriers',
    ]) {
      const pay = (rupees: number, expenseDate: string) =>
        moves<object>(rupees, 'POST /finance/expenses', { ...sent, vendorName, expenseDate })
      // The answer must name whom the money went to, which shows that the debt was found by the
      // name alone.
      expect(await pay(-300, TODAY)).toMatchObject({ paidTo: vendorName })
      // Typed a day later, it is missed by no drawer of today.
      expect(await pay(0, '2026-12-21')).toMatchObject({ paidTo: vendorName })
    }
  },
  'an entry that has paid, as somebody says on another phone': async () => {
    await make('/contacts', { displayName: 'Lata', openingBalancePaise: 700_00 })
    const lines = [{ description: 'Ghee', quantity: '1', unitCostPaise: 700_00, gstRateBps: 0 }]
    await make('/purchases/bills', { billDate: TODAY, vendorName: 'Mukesh', lines })
    // Carries both dates, as `sent` below carries both sources, so that one body serves the income
    // desk and the expense desk.
    const entry = { taxablePaise: 300_00, gstRateBps: 0, expenseDate: TODAY, incomeDate: TODAY }
    // Each row has the cash expected, the desk of the entry, the list where its payment turns up
    // and the word that undoes it. Income is cancelled as a customer payment, an expense voided as
    // a supplier payment.
    for (const [rupees, path, paid, cancel] of [
      [300, '/finance/other-income', '/payments', 'cancel'],
      [-300, '/finance/expenses', '/purchases/payments', 'void'],
    ] as const) {
      const sent = { ...entry, receiptSource: 'CASH', paymentSource: 'CASH' }
      const { id } = await moves(rupees, `POST ${path}`, sent)
      const before = await cash()
      const named = { payerName: 'Lata', vendorName: 'Mukesh', paysDebt: true }
      // Sent from outside the till, and it turns an entry that has already moved cash into a
      // payment. The drawer must neither lose the money nor count it twice, which is why the
      // figures have to be equal before and after.
      expect((await send(`PATCH ${path}/${id}`, named)).error).toBeUndefined()
      expect(await cash()).toEqual(before)
      const { data } = await send<{ items: Made[] }>(`GET ${paid}?limit=1`)
      // The newest payment is the one that the entry became. Undoing it on the till takes the 300
      // of the income out again, or brings the 300 of the expense back.
      await moves(-rupees, `POST ${paid}/${data.items[0]!.id}/${cancel}`, why)
    }
  },
  'other income': async () => {
    const scrap = { taxablePaise: 90_00, gstRateBps: 0, category: 'Boxes', incomeDate: TODAY }
    const { id } = await moves(90, 'POST /finance/other-income', {
      ...scrap,
      receiptSource: 'CASH',
    })
    // Only the changed field is sent here; amount, category and date have to stay as they were for
    // the 90 to leave and return in full.
    await moves(-90, `PATCH /finance/other-income/${id}`, { receiptSource: 'UPI' })
    await moves(90, `PATCH /finance/other-income/${id}`, { receiptSource: 'CASH' })
    await moves(-90, `POST /finance/other-income/${id}/void`, why)
  },
  'a supplier’s bill': async () => {
    const lines = [{ description: 'Sugar', quantity: '10', unitCostPaise: 100_00, gstRateBps: 0 }]
    const paper = { billDate: TODAY, vendorName: 'Patel', lines, paidPaise: 200_00 }
    // Goods for 1000 are booked and 200 is paid with the bill itself, so only the part paid moves
    // the drawer.
    const { id } = await moves(-200, 'POST /purchases/bills', paper)
    const pay = (rupees: number, more: object = {}) => {
      const paid = { amountPaise: 300_00, mode: 'CASH', ...more }
      return moves(rupees, `POST /purchases/bills/${id}/payments`, paid)
    }
    await pay(-300)
    // The mode still says CASH, but a named bank account decides where the money came from.
    await pay(0, { bankAccountId: bank.id })
    // Deleting the bill brings back 500: the 200 paid with it and the 300 paid in cash after it.
    // The 300 from the bank must not turn up in the drawer.
    await moves(500, `DELETE /purchases/bills/${id}`)
  },
  'goods that went back to a supplier': async () => {
    const usha = await make('/contacts', { displayName: 'Usha', type: 'VENDOR' })
    const goods = { description: 'Fan', quantity: '4', unitCostPaise: 500_00, gstRateBps: 0 }
    const paper = { billDate: TODAY, vendorName: 'Usha', contactId: usha.id, lines: [goods] }
    const paid = { ...paper, paidPaise: 2000_00 }
    const bill = await moves<Made & { lines: Made[] }>(-2000, 'POST /purchases/bills', paid)
    const line = { originalPurchaseBillId: bill.id, purchaseBillLineId: bill.lines[0]!.id }
    // Three of four fans at 500 go back on a bill that was paid in full, so the supplier owes
    // 1500. Issuing the note moves no cash yet.
    const note = await make('/debit-notes', { ...line, quantity: '3', reason: 'Bent' })
    await moves(0, `POST /debit-notes/${note.id}/issue`)
    const owed = async () => {
      const { data } = await send<SupplierStatement>(
        `GET /purchases/suppliers/${usha.id}/statement`,
      )
      return (data.totals.owesPaise ?? 0) / 100
    }
    expect(await owed()).toBe(1500)
    const back = `/purchases/suppliers/${usha.id}/cash-back`
    // Of the 1500, 900 comes back in cash and 600 stays owed, so one rupee more than that is
    // refused below with MORE_THAN_OWED.
    await moves(900, `POST ${back}`, { amountPaise: 900_00 })
    expect(await owed()).toBe(600)
    expect((await send(`POST ${back}`, { amountPaise: 601_00 })).details?.code).toBe(
      'MORE_THAN_OWED',
    )
    // The return has it as its credit, so that nobody notes it there once more.
    const noted = (rupees: number) =>
      addCreditReceipt(shop, note.id, { amountPaise: rupees * 100, mode: 'CASH', reference: null })
    expect(() => noted(900)).toThrow('Only ₹600.00 is still to come for this return.')
    // Writes to the core directly and settles the rest of 600, so that nothing is owed and a
    // further cash-back is refused. This receipt is not measured against the drawer.
    noted(600)
    expect(await owed()).toBe(0)
    expect((await send(`POST ${back}`, { amountPaise: 600_00 })).details?.code).toBe(
      'MORE_THAN_OWED',
    )
    const paidOn = `GET /purchases/payments?purchaseBillId=${bill.id}`
    const { data } = await send<{ items: Made[] }>(paidOn)
    // The first payment listed for the bill has to be the cash-back. Voiding it takes 900 out; had
    // it been the payment of the bill, 2000 would have come in.
    await moves(-900, `POST /purchases/payments/${data.items[0]!.id}/void`, why)
  },
  'cash to and from the bank': async () => {
    // The amount is always 700 and the direction comes from the accounts. `rupees` is only the
    // expected change: below zero when cash goes to the bank, above it on the way back.
    const move = (rupees: number, fromBankAccountId: string, toBankAccountId: string) =>
      moves(rupees, 'POST /bank-accounts/transfers', {
        fromBankAccountId,
        toBankAccountId,
        amountPaise: 700_00,
        transferredAt: TODAY,
      })
    await move(-700, cashBox.id, bank.id)
    await move(700, bank.id, cashBox.id)
  },
  'a loan': async () => {
    const terms = { lenderName: 'Ravi', loanType: 'TERM', annualRateBps: 0, tenureMonths: 10 }
    const taken = { ...terms, principalPaise: 5_000_00, startDate: TODAY, isCash: true }
    const { id } = await moves(5_000, 'POST /loans', taken)
    const paid = { amountPaise: 500_00, paymentDate: TODAY, idempotencyKey: 'one', isCash: true }
    const { repayment } = await moves<{ repayment: Made }>(-500, `POST /loans/${id}/payments`, paid)
    await moves(500, `POST /loans/${id}/payments/${repayment.id}/void`)
    // The repayment was voided before, so closing costs the full 5,000 and not 4,500. At a rate of
    // 0 no interest comes on top.
    await moves(-5_000, `POST /loans/${id}/close`)
  },
  'an advance to a farmer': async () => {
    const paid = { ...inCash(400), paidOn: TODAY }
    const { id } = await moves(-400, `POST /mandi/farmers/${farmer.id}/advance`, paid)
    const back = { ...paid, amountPaise: 150_00 }
    await moves(150, `POST /mandi/farmers/${farmer.id}/advance-back`, back)
    // The money that came back is booked as an expense too, so voiding it takes 150 out of the
    // drawer. That desk does not answer with the expense, hence the look at the newest one; it
    // must run before another expense is made.
    await voidExpense(-150, await newestExpense())
    await voidExpense(400, id)
  },
  'a milk cycle': async () => {
    // 10,000 ml at 50.00 a litre make the 500 that the cycle pays out.
    const milk = { shift: 'AM', milkType: 'COW', litresMl: 10_000, fatTenths: 40, snfTenths: 85 }
    const poured = { farmerContactId: farmer.id, collectedOn: TODAY, ratePaise: 50_00, ...milk }
    await make('/dairy/collections', poured)
    const { data } = await till<{ items: Made[] }>('POST /dairy/cycles', { from: TODAY, to: TODAY })
    const cycle = `POST /dairy/cycles/${data.items[0]!.id}`
    // Pouring the milk and making the cycle leave the cash alone. Only paying moves it, and
    // `unpay` must bring back the same 500.
    await moves(-500, `${cycle}/pay`, { source: 'CASH' })
    await moves(500, `${cycle}/unpay`)
  },
  'a loan on stored goods': async () => {
    const { id } = await make('/warehouse/lots', {
      depositorContactId: farmer.id,
      commodity: 'Potatoes',
      goodsKind: 'VEGETABLES',
      season: '2026-27',
      ratePerBagPaise: 110_00,
      loanPerBagPaise: 150_00,
      interestBps: 1200,
    })
    const enter = (rupees: number, kind: string, more: object) =>
      moves<{ entries: Made[] }>(rupees, `POST /warehouse/lots/${id}/entries`, {
        kind,
        onDate: TODAY,
        ...more,
      })
    // Bags coming in are an entry on the same lot but no money. The loan then goes out of the
    // drawer, and what is repaid comes in.
    await enter(0, 'IN', { bags: 10 })
    await enter(-900, 'LOAN', { amountPaise: 900_00 })
    const { entries } = await enter(300, 'REPAY', { amountPaise: 300_00 })
    // Takes the last entry of the answer to be the repayment just made. Voiding it takes out its
    // 300 and leaves the loan of 900 standing.
    await moves(-300, `POST /warehouse/entries/${entries.at(-1)!.id}/void`, why)
  },
  'a pledge': async () => {
    const ring = { description: 'Ring', metal: 'GOLD', purity: '22K', weightG: '4' }
    const lent = { contactId: customer.id, items: [ring], principalRs: '8000', ratePctMonth: '1.5' }
    const { id } = await moves(-8_000, 'POST /jewellery/girvi', lent)
    const paid = { kind: 'PRINCIPAL', amountRs: '3000' }
    // The pledge stays open with 5,000 still lent. Later deeds are not disturbed, because they
    // measure only their own change.
    await moves(3_000, `POST /jewellery/girvi/${id}/payments`, paid)
  },
  'a savings scheme': async () => {
    const terms = { contactId: customer.id, monthlyRs: '1000', months: 11, bonusRs: '1000' }
    const { id } = await make('/jewellery/schemes', terms)
    const pay = () =>
      moves<{ instalments: Made[] }>(1_000, `POST /jewellery/schemes/${id}/instalments`, {
        amountRs: '1000',
        mode: 'CASH',
      })
    await pay()
    const { instalments } = await pay()
    const last = instalments.at(-1)!.id
    await moves(-1_000, `POST /jewellery/schemes/${id}/instalments/${last}/void`, why)
    // Two instalments came in and one was voided, so cancelling gives back the 1,000 that is left.
    // The bonus of 1,000 was never paid in and must not go out.
    await moves(-1_000, `POST /jewellery/schemes/${id}/cancel`, why)
  },
  'an old item': async () => {
    // Hides the outer `phone`, which makes devices, inside this deed.
    const phone = { kind: 'ITEM', description: 'Old phone', valueRs: '2000' }
    const { id } = await moves(-2_000, 'POST /old-items', phone)
    await moves(2_000, `DELETE /old-items/${id}`)
  },
  'a recharge': async () => {
    const wallet = { amountPaise: 500_00, cash: true }
    await moves(-500, 'POST /recharge/wallet', { ...wallet, kind: 'TOPUP' })
    const job = { kind: 'MOBILE', provider: 'Tarang', useWallet: true, payMode: 'CASH' }
    const paid = { ...job, facePaise: 200_00, feePaise: 10_00, commissionPaise: 0 }
    // The customer pays 200 for the recharge and 10 as the fee, so 210 comes into the drawer,
    // although the recharge itself is taken from the wallet.
    const { id } = await moves(210, 'POST /recharge/jobs', paid)
    await moves(-210, `POST /recharge/jobs/${id}/cancel`)
    // Takes out all of the 500 put in, after the cancelled job has stopped using 200 of it.
    await moves(500, 'POST /recharge/wallet', { ...wallet, kind: 'WITHDRAW' })
  },
  'money that the form says went another way': async () => {
    const upi = { source: 'UPI' }
    const back = { amountPaise: 100_00, reason: 'Paid too much' }
    const paid = await moves(300, 'POST /payments', { ...inCash(300), contactId: customer.id })
    // The payment came in cash, but the form says that this part went back by UPI, so the drawer
    // stays as it is. The next refund names no way and falls back to cash.
    await moves(0, `POST /payments/${paid.id}/refund`, { ...back, ...upi })
    await moves(-100, `POST /payments/${paid.id}/refund`, back)

    const can = { contactId: customer.id, containerName: 'Water can', onDate: TODAY, qty: 1 }
    const deposit = { ...can, depositPaise: 500_00 }
    // The deposit comes by UPI and goes back in cash: each move follows its own source and not
    // that of the move before it.
    await moves(0, 'POST /empties/moves', { ...deposit, ...upi, kind: 'GIVE' })
    await moves(-500, 'POST /empties/moves', { ...deposit, source: 'CASH', kind: 'RETURN' })

    const gold = { kind: 'GOLD', purity: '22K', weightG: '8', valueRs: '40000', paidBy: 'BANK' }
    const { id } = await moves(0, 'POST /old-items', gold)
    // Paid from the bank, so deleting the item must not bring 40,000 into the drawer that never
    // left it.
    await moves(0, `DELETE /old-items/${id}`)

    const scooter = { chassisNo: 'ME4JF50', source: 'PRIVATE', sellerName: 'Ramu' }
    const bought = { ...scooter, purchaseRs: '20000', purchasedOn: TODAY }
    const said = { itcClaimed: false, rcReceived: true, paidBy: 'CASH' }
    const used = await moves(-20_000, 'POST /used-vehicles', { ...bought, ...said })
    await moves(20_000, `DELETE /used-vehicles/${used.id}`)
    // The same chassis is bought again after the first purchase was deleted, this time by UPI, and
    // the drawer must not notice.
    await moves(0, 'POST /used-vehicles', { ...bought, ...said, paidBy: 'UPI' })

    const terms = { contactId: customer.id, monthlyRs: '1000', months: 11 }
    const scheme = await make('/jewellery/schemes', terms)
    const instalment = { amountRs: '1000', mode: 'CASH' }
    await moves(1_000, `POST /jewellery/schemes/${scheme.id}/instalments`, instalment)
    // The instalment was taken in cash, but the way named on cancelling decides, so the 1,000
    // stays in the drawer.
    await moves(0, `POST /jewellery/schemes/${scheme.id}/cancel`, { ...why, ...upi })

    const parcel = { consignorName: 'Asha', consigneeName: 'Rupal', zone: 'North', pieces: 1 }
    const cod = { ...parcel, weightGrams: 200, freightPaise: 50_00, codPaise: 900_00 }
    const sent = await make('/courier/consignments', cod)
    const delivered = { status: 'DELIVERED', receiverName: 'Rupal' }
    // Only the 900 collected for the sender comes in; the freight of 50 is no part of it.
    await moves(900, `POST /courier/consignments/${sent.id}/status`, delivered)
    const { data } = await till<{ items: Made[] }>('GET /payments?limit=1')
    // Money collected at the door is kept as a payment, here the newest one. Correcting how it was
    // paid has to move the drawer just as it does for any other payment.
    const held = `PATCH /payments/${data.items[0]!.id}`
    await moves(-900, held, upi)
    await moves(900, held, { source: 'CASH' })
    await moves(0, 'POST /courier/remittances', { ids: [sent.id], toName: 'Asha', mode: 'UPI' })
  },
  'a courier’s cash on delivery': async () => {
    const { id } = await make('/courier/consignments', {
      consignorName: 'Asha',
      consigneeName: 'Rupal',
      zone: 'North',
      pieces: 1,
      weightGrams: 200,
      freightPaise: 50_00,
      codPaise: 900_00,
    })
    const delivered = { status: 'DELIVERED', receiverName: 'Rupal' }
    await moves(900, `POST /courier/consignments/${id}/status`, delivered)
    // With no mode given the remittance goes out in cash, unlike the one by UPI in the deed
    // before.
    await moves(-900, 'POST /courier/remittances', { ids: [id], toName: 'Asha' })
  },
  'the advance of a delivery round': async () => {
    const topUp = { ...inCash(600), contactId: customer.id }
    await moves(600, 'POST /delivery/wallets/top-up', topUp)
    await moves(-600, `POST /delivery/wallets/${customer.id}/pay-back`, inCash(600))
  },
  'a container’s deposit': async () => {
    const cylinder = { contactId: customer.id, containerName: '19 kg cylinder', onDate: TODAY }
    const move = (rupees: number, kind: string) =>
      moves(rupees, 'POST /empties/moves', { ...cylinder, kind, qty: 1, depositPaise: 2_200_00 })
    const { id } = await move(2_200, 'GIVE')
    const back = await move(-2_200, 'RETURN')
    // The return is undone first, so the container is out again with its deposit held, and only
    // then the giving. Each void moves the cash the opposite way of its own move.
    await moves(2_200, `POST /empties/moves/${back.id}/void`, why)
    await moves(-2_200, `POST /empties/moves/${id}/void`, why)
  },
  'the deposit and the advance of a rental': async () => {
    const sofa = await make('/service-items', {
      name: 'Sofa',
      sacCode: '997319',
      sellingPricePaise: 900_00,
      defaultGstRateBps: 1800,
    })
    const { id } = await make('/rentals', {
      contactId: customer.id,
      rateBasis: 'DAY',
      graceHours: 0,
      outAt: `${TODAY}T16:00:00+05:30`,
      dueBackAt: '2026-12-24T16:00:00+05:30',
      lines: [{ serviceItemId: sofa.id, quantity: '1' }],
    })
    await moves(500, `POST /rentals/${id}/deposit`, inCash(500))
    // The deposit and the advance are held apart on one rental and go back by different routes,
    // each in its own amount. The 118 is 100 with 18% on top.
    await moves(118, `POST /rentals/${id}/advance`, inCash(118))
    await moves(-500, `POST /rentals/${id}/return-deposit`, { amountPaise: 500_00 })
    await moves(-118, `POST /advances/${id}/give-back`, inCash(118))
  },
  'a wallet at the salon': async () => {
    const paid = { ...inCash(1_000), contactId: customer.id }
    const { id } = await moves(1_000, 'POST /salon/passes/wallet', paid)
    await moves(-1_000, `POST /salon/passes/${id}/give-back`, inCash(1_000))
  },
  'a karigar’s labour': async () => {
    const job = { contactId: farmer.id, kind: 'JOB_WORK', title: 'Suits' }
    const issues = [{ itemName: 'Georgette', unit: 'mtr', qty: '5' }]
    const { id } = await make('/job-work', { ...job, issues })
    const back = { unit: 'MTR', used: '5', finishedPieces: 2, labourPaise: 600_00 }
    await make(`/job-work/${id}/receive`, back)
    await moves(-600, `POST /job-work/${id}/pay`, { amountPaise: 600_00 })
    // Receiving the work only makes the 600 owed; paying it books an expense. The pay desk answers
    // with something else, so the expense is looked up before it is voided.
    await voidExpense(600, await newestExpense())
  },
  'the wages of a site': async () => {
    const work = { name: 'House', contractValuePaise: 5_00_000_00, startOn: TODAY }
    const site = await make('/contract-projects', { ...work, contactId: customer.id })
    const person = { name: 'Ravi', dailyWagePaise: 700_00 }
    const { id: workerId } = await make('/contract-projects/labour/workers', person)
    const weekFrom = '2026-12-14'
    // Two half days make one full day at 700, the sum that the sheet pays.
    const marks = [{ workerId, halfDays: 2, otMinutes: 0 }]
    await till(`PUT /contract-projects/${site.id}/muster`, { day: weekFrom, marks })
    const { id } = await make(`/contract-projects/${site.id}/wage-sheets`, { weekFrom })
    // The sheet is for the week from the 14th, but the cash goes by the day of payment, so it
    // counts today.
    const paid = { source: 'CASH', paidOn: TODAY }
    await moves(-700, `POST /contract-projects/wage-sheets/${id}/pay`, paid)
    await voidExpense(700, await newestExpense())
  },
  'the booking of a vehicle': async () => {
    const booking = { customerName: 'Jignesh', customerPhone: '98250 11111', bookedOn: TODAY }
    const paid = { ...booking, make: 'Hero', model: 'Splendor', onRoadRs: '92000' }
    const { id } = await moves(5_000, 'POST /vehicle-deals', {
      ...paid,
      bookingRs: '5000',
      bookingMode: 'CASH',
    })
    // Correcting the booking from 5,000 to 4,000 gives back the difference. Setting it to 0 then
    // gives back the rest, with no cancelling of the deal.
    await moves(-1_000, `PATCH /vehicle-deals/${id}`, { bookingRs: '4000' })
    await moves(-4_000, `PATCH /vehicle-deals/${id}`, { bookingRs: '0' })
  },
  'a driver’s advance': async () => {
    const lorry = { vehicleNo: 'GJ 23 AT 4410', kind: 'OWN', ownerKind: 'INDIVIDUAL' }
    const { id: vehicleId } = await make('/fleet/vehicles', { ...lorry, capacityKg: 9000 })
    const { id: driverId } = await make('/fleet/drivers', { name: 'Salim', phone: '98250 11111' })
    const way = { fromPlace: 'Anand', toPlace: 'Pune' }
    const trip = await make('/fleet/trips', { ...way, vehicleId, driverId })
    const path = `POST /fleet/trips/${trip.id}`
    const advance = { amountPaise: 1_000_00, mode: 'CASH' }
    const { id } = await moves(-1_000, `${path}/advances`, advance)
    await moves(1_000, `${path}/advances/${id}/void`)
    // Given anew after the void, so that there is an advance to settle. The driver spent nothing
    // and hands back all of it, hence the full 1,000 coming in.
    await moves(-1_000, `${path}/advances`, advance)
    const settled = { spentPaise: 0, returnedPaise: 1_000_00, paidPaise: 0 }
    await moves(1_000, `${path}/settle`, settled)
  },
}

// In Indian time the drawers open at 17:30 on the 21st and at 00:10 on the 22nd. In the first,
// 5,000 falls by 640, rises by 100, falls by 400 and by 300 and rises by 200 to 3,960; redating
// that payment takes the 200 out and puts it back. In the second, nothing dated to the 21st may
// count.
test.each([
  ['the evening before', '2026-12-21T12:00:00Z', [4_360, 4_460, 4_060, 3_760, 3_960, 3_760, 3_960]],
  ['after midnight', '2026-12-21T18:40:00Z', [5_000, 5_000, 5_000, 5_000, 5_000, 5_000, 5_000]],
])(
  'what is typed at 00:40 with the day before moves a drawer that was open on that day: opened %s',
  async (_, openedAt, expected) => {
    const bar = testShop('restaurant', openedAt)
    const drawerId = (await bar.make('/bank-accounts', { type: 'CASH', name: 'Bar' })).id
    const bankId = (await bar.make('/bank-accounts', { type: 'BANK', name: 'SBI' })).id
    const { id: farmerId } = await bar.make('/contacts', { displayName: 'Ramu', type: 'VENDOR' })
    await bar.make('/pos-counter-sessions', { stationName: 'Bar', openingFloatPaise: 5_000_00 })
    // This is 00:40 on the 22nd in India but still the 21st in UTC, so a day taken from the UTC
    // date would come out wrong here.
    bar.clock.now = Date.parse('2026-12-21T19:10:00Z')
    const night = bar.join(bar.shop)
    const day = '2026-12-21'
    const ice = { taxablePaise: 640_00, paymentSource: 'CASH', expenseDate: day }
    const bottles = { taxablePaise: 100_00, receiptSource: 'CASH', incomeDate: day }
    const deposit = { fromBankAccountId: drawerId, toBankAccountId: bankId, transferredAt: day }
    // The order matters: the two PATCH steps change the payment made just before them. The last
    // sets it to 11:30 Indian time, hours before the evening drawer was opened, and it still
    // counts there, so the day decides and not the hour.
    const deeds: [route: string, body: object][] = [
      ['POST /finance/expenses', { ...ice, gstRateBps: 0 }],
      ['POST /finance/other-income', { ...bottles, gstRateBps: 0 }],
      [`POST /mandi/farmers/${farmerId}/advance`, { ...inCash(400), paidOn: day }],
      ['POST /bank-accounts/transfers', { ...deposit, amountPaise: 300_00 }],
      ['POST /payments', { ...inCash(200), receivedOn: day }],
      ['PATCH /payments/{id}', { receivedAt: '2026-12-20T06:00:00Z' }],
      ['PATCH /payments/{id}', { receivedAt: `${day}T06:00:00Z` }],
    ]
    const held: number[] = []
    let newest = ''
    for (const [route, body] of deeds) {
      const here = { 'X-Device-Id': 'phone-1' }
      const { data: made, error } = await night.send<Made>(
        route.replace('{id}', newest),
        body,
        here,
      )
      expect(error).toBeUndefined()
      // Fills the `{id}` of the next route. The answer to a PATCH has to carry the id of the
      // payment too, or the second one would miss it.
      newest = made.id
      const { data } = await night.send<{ expectedCashPaise: number }[]>(
        'GET /pos-counter-sessions',
      )
      held.push(data[0]!.expectedCashPaise / 100)
    }
    expect(held).toEqual(expected)
  },
)

test.each(Object.entries(DEEDS))(
  'the drawer of a till and the books agree on the cash of %s',
  async (_, deed) => {
    // Puts the records of each deed a minute after those of the one before, while the whole run
    // stays on the same day.
    clock.now += 60_000
    await deed()
  },
)
