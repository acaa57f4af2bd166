/*
 * Plays a long random run of trading against a test shop and checks after each deed that goods and
 * money still agree. Deeds go through the HTTP routes, while the checks read the core modules
 * directly. What should be in stock is worked out anew each time from `came`, the tally kept by
 * hand, and from the papers that count; debts are set against the trial balance. Deeds, `items`,
 * `people` and `came` share state, so a merge or a count has to update the lists as well. Halfway
 * the clock passes into a new financial year, and the closed year must stay as it was.
 */
import { expect, test } from 'vitest'
import { bills } from '../../core/bills/bills'
import { fitsOn } from '../../core/bills/fitsOn'
import { movedWith } from '../../core/bills/outOnChallan'
import { goodsMillis } from '../../core/bills/sell'
import { trialBalance } from '../../core/books/trialBalance'
import { challans, sentChallan } from '../../core/challans/challans'
import { settleCounts } from '../../core/counts/post'
import { placesOf } from '../../core/stock/godowns'
import { creditNotes } from '../../core/notes/creditNotes'
import { orders } from '../../core/orders/salesOrders'
import { contacts } from '../../core/parties/parties'
import { payments } from '../../core/payments/payments'
import { serialsInStock } from '../../core/stock/pieces'
import { quotations } from '../../core/quotations/quotations'
import { onHandOf } from '../../core/stock/stock'
import { testShop } from '../../demo/testShop'

/** TILL_DEEDS=500 asks for more of them than every run has time for. */
const DEEDS = Number(process.env.TILL_DEEDS ?? 250)
const REASON = { 'X-Edit-Reason': 'Typed%20wrongly' }

/** The same numbers at every run: a failure can be looked at. */
function dice(seed: number): (sides: number) => number {
  // State is held as an unsigned 32-bit number, and the result runs from 0 to `sides - 1`. With
  // seed 3 the first state is 3310558080, about 0.7708 of 2^32, so `roll(2)` gives 1 and the first
  // party gets state code 27. Adding or removing a roll anywhere shifts all that follow it.
  let state = seed
  return (sides) => {
    state = (Math.imul(state, 1_103_515_245) + 12_345) >>> 0
    return Math.floor((state / 2 ** 32) * sides)
  }
}

const sum = (numbers: readonly number[]): number => numbers.reduce((all, one) => all + one, 0)

test.each([3, 5])(
  'two godowns, every paper, doubles merged in between: goods and money agree (%i)',
  async (seed) => {
    const { make, join, shop, clock } = testShop('retail', '2027-03-28T06:00:00Z')
    let member = join(shop)
    const roll = dice(seed)
    // An empty list gives undefined in spite of the `!`, since `roll(0)` is 0. Callers therefore
    // read the result with `?.`, or send a path with "undefined" in it and count on a refusal.
    const one = <Thing>(things: readonly Thing[]): Thing => things[roll(things.length)]!
    const press = async (path: string, body: object = {}) => {
      // Random deeds are often impossible, so a refusal is a normal answer and comes back as
      // undefined; only a status of 500 fails the test. The path stands in the array so that a
      // failure names it.
      const { data, status } = await member.send<{ id: string }>(`POST ${path}`, body, REASON)
      expect([path, status]).not.toContain(500)
      return status < 300 ? data : undefined
    }

    const godowns = [
      (await make('/godowns', { name: 'Bazaar', isDefault: true })).id,
      (await make('/godowns', { name: 'Highway' })).id,
    ]
    const item = async (name: string, more: object) =>
      (
        await make('/products', {
          name,
          sellingPricePaise: 24_83,
          defaultGstRateBps: 1800,
          ...more,
        })
      ).id
    // One BOX is 12 of the item's own unit, so a line of 2 BOX has to move 24 pieces of stock.
    const box = { unit: 'BOX', factor: 12, ratePaise: 280_00 }
    const phone = await item('Phone', { hsnCode: '8517', tracksSerials: true })
    let items = [
      await item('Wire', { hsnCode: '8544', unitRates: [box] }),
      await item('Wire 90 m', { hsnCode: '8544', unitRates: [box] }),
      await item('Tea', { hsnCode: '0902', priceIncludesTax: true }),
    ]
    let people: string[] = []
    // Opening balances belong to no bill, so `agree` has to add them by itself; two of the parties
    // start with none.
    for (const openingBalancePaise of [0, 321_00, 55_55, 0]) {
      const party = { displayName: `Party ${people.length}`, openingBalancePaise }
      people.push((await make('/contacts', { ...party, stateCode: one(['24', '27']) })).id)
    }

    /** What came in by hand, by item, in thousandths. */
    const came = new Map<string, number>()
    const takeIn = async (productId: string, serials?: string[]) => {
      // A serialised item comes in as many as it has serials, any other as 20 to 49. The tally
      // grows whether or not the entry was accepted, so a refused one shows up as a difference in
      // `agree`.
      const quantity = serials?.length ?? 20 + roll(30)
      const lines = [{ productId, quantity: `${quantity}`, serials }]
      await press('/inventory/stock-entries', {
        direction: 'IN',
        godownId: one([...godowns, null]),
        lines,
      })
      came.set(productId, (came.get(productId) ?? 0) + quantity * 1000)
    }
    let pieces = 0
    const buy = async () => {
      for (const id of items) await takeIn(id)
      // The first call takes in S2 and S3, the next S4 and S5: stepping by two keeps serials from
      // being used twice.
      await takeIn(phone, [`S${(pieces += 2)}`, `S${pieces + 1}`])
    }
    const goods = () => {
      // At most one phone that is in stock now is offered, and then in one case of five. Other
      // goods are asked for without a look at the stock.
      const serialNumbers = serialsInStock(shop, phone)
        .slice(0, 1)
        .map(({ serialNo }) => serialNo)
      return serialNumbers.length > 0 && roll(5) === 0
        ? { productId: phone, quantity: '1', serialNumbers }
        : { productId: one(items), quantity: `${1 + roll(14)}`, unit: one([undefined, 'BOX']) }
    }
    // Either both lines are kept or just the second. The two are drawn apart from each other, so
    // one paper can name the same item, or the same phone, twice.
    const paper = () => ({ contactId: one(people), lines: [goods(), goods()].slice(roll(2)) })
    const place = () => ({ godownId: one([...godowns, null]) })
    const issued = () => one(bills(shop).list({ where: { status: 'ISSUED' } }))
    const issue = (id: string | undefined) => press(`/invoices/${id}/issue`, place())
    const toBill = async (path: string) => {
      const made = (await press(`${path}/convert-to-invoice`)) as { invoiceId?: string } | undefined
      if (made) await issue(made.invoiceId)
    }
    // Each call draws again, whatever state the challan is in. A deed that needs the same paper
    // twice has to keep the path, as the one for sales orders does.
    const challan = () => `/delivery-challans/${one(challans(shop).list())?.id}`
    const order = () => `/sales-orders/${one(orders(shop).list())?.id}`

    // The position in this list is the number that a failure reports, as in "12: deed 15". Moving
    // an entry changes which deed a given seed picks.
    const deeds = [
      buy,
      async () => {
        const invoiceDate = new Date(clock.now).toISOString()
        await issue((await press('/invoices', { ...paper(), invoiceDate }))?.id)
      },
      async () => {
        const path = `/estimates/${(await press('/estimates', paper()))?.id}`
        await press(`${path}/send`)
        await press(`${path}/accept`)
      },
      () => toBill(`/estimates/${one(quotations(shop).list())?.id}`),
      async () => {
        const sent = await press('/delivery-challans', { ...paper(), reason: 'SUPPLY_ON_APPROVAL' })
        await press(`/delivery-challans/${sent?.id}/dispatch`, place())
      },
      () => toBill(challan()),
      () => press(`${challan()}/receive-back`),
      () => roll(3) === 0 && press(`${challan()}/cancel`, { reason: 'Typed wrong' }),
      async () => {
        const made = await press('/sales-orders', paper())
        const advance = { amountPaise: 1 + roll(500_00), source: one(['CASH', 'UPI']) }
        await press(`/sales-orders/${made?.id}/advance`, advance)
      },
      async () => {
        const path = order()
        await toBill(path)
        await press(`${path}/apply-advance`)
      },
      () => {
        // The customer keeps some of it.
        const bill = issued()
        const lines = bill?.lines.map(({ id, productId, unit, quantity, serialNumbers }) => {
          // A line with serials keeps its quantity, because the two have to match. Any other gets
          // 1 to 12, which can also be more than it was.
          const kept = serialNumbers ? quantity : `${1 + roll(12)}`
          return { id, productId, unit, quantity: kept, serialNumbers }
        })
        return member.send(`PATCH /invoices/${bill?.id}`, { lines }, REASON)
      },
      () => {
        const bill = issued()
        // What came back of a challan's bill stays home without it, which the papers do not tell.
        const isMixed = bill?.origin === 'CHALLAN' && bill.creditedPaise > 0
        return roll(2) === 0 && !isMixed && press(`/invoices/${bill?.id}/cancel`)
      },
      async () => {
        const bill = issued()
        if (!bill) return
        const { contactId } = bill
        const due = fitsOn(bill)
        // At least one paisa is paid even where nothing is due, and half of the payments are 5.00
        // too much. On a due of 24.83 that makes 29.83, of which 5.00 stays unapplied and counts
        // against what the party owes.
        const amountPaise = Math.max(1, due) + roll(2) * 500
        const payment = await press('/payments', { source: 'UPI', amountPaise, contactId })
        const allocations = [{ invoiceId: bill.id, amountPaise: due }]
        await press(`/payments/${payment?.id}/allocate`, { allocations })
      },
      async () => {
        const bill = issued()
        const lines = bill?.lines.slice(0, 1).map(({ id, serialNumbers }) => ({
          originalInvoiceLineId: id,
          quantity: `${1 + roll(3)}`,
          serialNumbers,
        }))
        const note = { originalInvoiceId: bill?.id, reason: 'Damaged', lines }
        // If the note is refused the path ends in "undefined/issue", which must be turned down
        // without a 500.
        await press(`/credit-notes/${(await press('/credit-notes', note))?.id}/issue`)
      },
      () => {
        const id = one(creditNotes(shop).list())?.id
        return roll(2)
          ? press(`/store-credit/credit-notes/${id}/keep`)
          : press(`/credit-notes/${id}/pay-back`, { source: 'CASH' })
      },
      async () => {
        // Somebody counts what is on the shelves of both godowns.
        const [productId, found] = [one(items), roll(40)]
        // Read before the count is posted, for the tally takes only the difference. With 12 on
        // hand and 7 found, `came` falls by 5000 thousandths; a refused count leaves it alone.
        const before = onHandOf(shop, productId)
        const count = await press('/inventory/counts', { scope: 'ALL' })
        const lines = [{ productId, countedQty: `${found}` }]
        await member.send(`PUT /inventory/counts/${count?.id}/lines`, { lines })
        if (await press(`/inventory/counts/${count?.id}/post`)) {
          came.set(productId, (came.get(productId) ?? 0) + found * 1000 - before)
        }
      },
      () => press('/store-credit/apply', { invoiceId: issued()?.id }),
      async () => {
        // `toReversed` gives a new array, so `godowns` keeps its order. A transfer never touches
        // `came`: received, cancelled or left waiting, the total over all places has to stay the
        // same.
        const [fromGodownId, toGodownId] = roll(2) ? godowns : godowns.toReversed()
        const lines = [{ productId: one(items), quantity: `${1 + roll(9)}` }]
        const load = await press('/godowns/transfers', { fromGodownId, toGodownId, lines })
        await press(`/godowns/transfers/${load?.id}/${one(['receive', 'cancel', 'wait'])}`)
      },
      async () => {
        // Both draws can name the same party. Only an accepted merge takes `removeId` off the
        // list, and from then on its bills, payments and opening balance have to be found under
        // the party that was kept.
        const [keepId, removeId] = [one(people), one(people)]
        const isMerged =
          roll(4) === 0 && (await press('/merge', { kind: 'party', keepId, removeId }))
        if (isMerged) people = people.filter((id) => id !== removeId)
      },
      async () => {
        const [keepId, removeId] = [one(items), one(items)]
        const isMerged =
          roll(4) === 0 && (await press('/merge', { kind: 'item', keepId, removeId }))
        if (!isMerged) return
        items = items.filter((id) => id !== removeId)
        // The kept item takes over the tally of the removed one. The old entry stays in `came` but
        // is no longer looked at, because `agree` walks through `items`.
        came.set(keepId, (came.get(keepId) ?? 0) + (came.get(removeId) ?? 0))
      },
    ]

    /** What has to be there, by the papers that count. */
    function expectedStock(): Map<string, number> {
      // A copy, because the papers are applied afresh after each deed and `came` must hold nothing
      // but what was taken in, counted or merged.
      const left = new Map(came)
      const move = (id: string | null, millis: number) =>
        id && left.set(id, (left.get(id) ?? 0) + millis)
      const sold = bills(shop).list({ where: { status: 'ISSUED' } })
      for (const line of sold.flatMap(({ lines }) => lines))
        move(line.productId, -goodsMillis(line))
      for (const out of challans(shop).list({ where: { status: 'DISPATCHED' } })) {
        // A bill stands for its goods, whatever it was cut down to.
        const isBilled = sentChallan(shop, out).invoice?.status === 'ISSUED'
        if (out.receivedBackAt || isBilled) continue
        // A phone that its customer has bought since is on that bill.
        const pieces = movedWith(shop, out.id, -1).pieces.map(({ serialNo }) => serialNo)
        for (const line of out.lines) {
          // One serial that is no longer out on this challan is enough to leave out the whole
          // line, since the bill it went to has already been subtracted.
          const isBought = line.serialNumbers?.some((serialNo) => !pieces.includes(serialNo))
          if (!isBought) move(line.productId, -goodsMillis(line))
        }
      }
      for (const note of creditNotes(shop).list({ where: { status: 'ISSUED' } })) {
        const { lines } = bills(shop).get(note.originalInvoiceId)
        for (const { productId, quantity, originalInvoiceLineId } of note.lines) {
          // A note's line is counted in the unit of the bill line it returns, so the factor is
          // looked up there. Two returned from a BOX line put back 24 pieces, not 2.
          const unitFactor =
            lines.find(({ id }) => id === originalInvoiceLineId)?.unitFactor ?? null
          move(productId, goodsMillis({ quantity, freeQuantity: null, unitFactor }))
        }
      }
      return left
    }

    async function agree(deed: string): Promise<void> {
      const expected = expectedStock()
      for (const id of [...items, phone]) {
        // The stock figure and the sum over the godowns are read separately and must both match
        // the papers. An item with no places sums to 0.
        const places = [...(placesOf(shop, id).get(id)?.values() ?? [])]
        expect([deed, onHandOf(shop, id), sum(places)]).toEqual([
          deed,
          expected.get(id),
          expected.get(id),
        ])
      }
      expect([deed, serialsInStock(shop, phone).length]).toEqual([
        deed,
        expected.get(phone)! / 1000,
      ])

      // A party owes its opening balance and what is open on its issued bills, less payments not
      // yet applied. With 24.83 open and 5.00 unapplied that is 19.83, which in the books is a
      // debit on receivables and a credit on advances.
      const owed = people.map((contactId) => {
        const due = bills(shop).list({ where: { contactId, status: 'ISSUED' } })
        const held = payments(shop).list({ where: { contactId } })
        return (
          (contacts(shop).get(contactId).openingBalancePaise ?? 0) +
          sum(due.map(fitsOn)) -
          sum(held.map(({ unappliedAmountPaise }) => unappliedAmountPaise))
        )
      })
      const { rows, balanced } = trialBalance(shop, '2027-04-30')
      const booked = rows
        .filter(({ name }) => ['Trade receivables', 'Customer advances'].includes(name))
        .map(({ debitPaise, creditPaise }) => debitPaise - creditPaise)
      expect([deed, balanced, sum(booked)]).toEqual([deed, true, sum(owed)])
    }

    const lastYear = () => trialBalance(shop, '2027-03-31').rows
    // Null until the year is closed. The snapshot is taken after the close, so entries made by the
    // close itself are part of it.
    let closed: ReturnType<typeof lastYear> | null = null
    await buy()
    for (let at = 0; at < DEEDS; at++) {
      clock.now += 1000 * (1 + roll(4))
      // With 250 deeds this is the one numbered 125. The clock jumps past 31 March, and `press`
      // uses the newly joined member from here on. Later deeds still pick old bills to change or
      // cancel, which must not alter last year's rows.
      if (at === Math.floor(DEEDS / 2)) {
        clock.now = Date.parse('2027-04-02T06:00:00Z')
        member = join(shop)
        await press('/financial-year/close', { label: '2026-27' })
        closed = lastYear()
      }
      const which = roll(deeds.length)
      await deeds[which]!()
      // Nobody told of anything late, so no count was wrong.
      settleCounts(shop)
      await agree(`${at}: deed ${which}`)
      if (closed) expect([at, which, lastYear()]).toEqual([at, which, closed])
    }
    // Refusals pass silently, so this makes sure that the run really did some trade.
    expect(bills(shop).count({ status: 'ISSUED' })).toBeGreaterThan(5)
  },
)
