/*
 * Plays a hundred random days of a transporter's work through the real routes and keeps its own
 * simple account of them beside the server's. Each turn moves the clock by a day, draws one deed
 * and carries it out, and the deed updates both sides: the server by requests, the test by loads,
 * paid, purse and tripPaise. After each turn the books and the list of freight still to collect
 * must agree with that account. The dice are seeded, so a failing run can be repeated; one run has
 * tax on freight and the other has none.
 */
import { expect, test } from 'vitest'
import { freightGstPaise } from '#/desks/transport/rules/freightGst'
import type { FleetTrip, ToPayDueList } from '#/desks/transport/fleet/records'
import type { LorryReceipt } from '#/desks/transport/rules/lorryReceipt'
import type { Business } from '#server/core/business/business'
import { balancesAt } from '#server/core/books/books'
import { dice } from '#server/demo/dice'
import { transporter } from '#server/demo/testTransporter'
import type { Client } from '#server/frame/testServer'

const sumOf = (all: readonly number[]): number => all.reduce((sum, one) => sum + one, 0)

test.each([
  [1, 'taxed', 500],
  [2, 'untaxed', 0],
])(
  'whatever a transporter does for weeks, its drivers, its freight and the books agree (%i: %s)',
  async (seed, _, gstRateBps) => {
    const { body, clock, join, make, party, sender, shop } = await transporter()
    const roll = dice(seed)
    // For an empty list the dice still get 1, and all[0] is then undefined: that is how a deed
    // learns that there is nothing to do.
    const one = <Each>(all: readonly Each[]): Each | undefined => all[roll(all.length || 1)]
    shop.records<Business>('business').change(shop.id, { itcScheme: 'NO_ITC' })
    // Milk and grain are carried without tax.
    const service = { name: 'Freight', sacCode: '996511', defaultGstRateBps: gstRateBps }
    await make('/service-items', service)
    const registered = await party('Gujarat Steel', { gstin: '24AAACC1206D1ZM' })
    const vehicle = { vehicleNo: 'GJ 23 AT 4410', kind: 'OWN', ownerKind: 'INDIVIDUAL' }
    const { id: vehicleId } = await make('/fleet/vehicles', vehicle)
    const { id: driverId } = await make('/fleet/drivers', { name: 'Ramesh' })
    // Joined anew after each step of the clock, so send looks it up at the time of the call.
    let member: Client
    const done: Record<string, number> = {}
    const send = async <Data>(route: string, sent?: object) => {
      const { data, error } = await member.send<Data>(route, sent)
      // A refused request must end the run here. Otherwise the test would count a deed that the
      // server has not done, and the difference would show up later in the wrong place.
      if (error) throw new Error(`${route}: ${error}`)
      return data
    }

    interface Load {
      id: string
      freightPaise: number
      /** With the GST that its party pays to the transporter. */
      totalPaise: number
      isToPay: boolean
      isBilled: boolean
      collectedPaise: number
    }
    const loads: Load[] = []
    // All in paise. byDrawer is cash that left the office less what came back from drivers; costs
    // are counted before tax is kept back, and tds is that tax.
    const paid = { byDrawer: 0, costs: 0, tds: 0 }
    /** What the driver of the running trip holds. */
    let purse = 0
    /** What he got for it, less all that was paid in cash: below zero he says that he has laid it out. */
    let tripPaise = 0
    let trip: FleetTrip
    const startTrip = async () => {
      const route = { fromPlace: 'Anand', toPlace: 'Pune', vehicleId, driverId }
      trip = await send<FleetTrip>('POST /fleet/trips', route)
      purse = 0
      tripPaise = 0
    }
    // Gives 1 to most whole rupees, in paise: rupees(450) lies between 100 and 45,000.
    const rupees = (most: number) => (1 + roll(most)) * 100

    const deeds = {
      book: async () => {
        const isTheirTax = roll(2) === 0
        const isToPay = roll(3) > 0
        // Bills come to whole rupees: so do these, also with their tax.
        const freightPaise = 20 * rupees(450)
        const { id } = await send<LorryReceipt>(
          'POST /consignment-notes',
          body({
            freightPaise,
            consignorContactId: (isTheirTax ? registered : sender).id,
            paymentBasis: isToPay ? 'TO_PAY' : 'TO_BE_BILLED',
          }),
        )
        // The registered party bears the tax itself, so nothing is added for it. For the other,
        // 2,000 paise at 500 basis points gives 100, a whole rupee.
        const tax = isTheirTax ? 0 : freightGstPaise([freightPaise], gstRateBps)
        const totalPaise = freightPaise + tax
        loads.push({ id, freightPaise, totalPaise, isToPay, isBilled: false, collectedPaise: 0 })
      },
      bill: async () => {
        const load = one(loads.filter(({ isBilled }) => !isBilled))
        if (!load) return
        const ids = [load.id]
        const made = await send<{ invoiceId: string }>('POST /consignment-notes/freight-bill', {
          ids,
        })
        // The load counts as billed only after its invoice is issued, because it is then that the
        // books must show it.
        await send(`POST /invoices/${made.invoiceId}/issue`, {})
        load.isBilled = true
      },
      collect: async () => {
        const load = one(loads.filter((lr) => lr.isToPay && lr.collectedPaise < lr.totalPaise))
        if (!load) return
        const left = load.totalPaise - load.collectedPaise
        // Either all that is left or a part from 1 paisa up to all of it, so a load is not
        // collected beyond its total. It may be collected before or after it is billed.
        const amountPaise = roll(2) ? left : 1 + roll(left)
        await send('POST /fleet/to-pay/collect', { lrId: load.id, amountPaise, mode: 'CASH' })
        load.collectedPaise += amountPaise
      },
      give: async () => {
        const amountPaise = rupees(5000)
        await send(`POST /fleet/trips/${trip.id}/advances`, { amountPaise, mode: 'CASH' })
        purse += amountPaise
        tripPaise += amountPaise
        paid.byDrawer += amountPaise
      },
      spend: async () => {
        const taxablePaise = rupees(3000)
        const tdsPaise = roll(2) * Math.round(taxablePaise / 50)
        // The field vehicleNo carries the number of the trip, which ties the expense to the
        // driver's purse.
        await send('POST /finance/expenses', {
          expenseDate: new Date(clock.now).toISOString().slice(0, 10),
          category: 'Loading',
          paymentSource: 'CASH',
          gstRateBps: 0,
          vehicleNo: trip.tripNo,
          taxablePaise,
          ...(tdsPaise > 0 && { tdsPaise, tdsSection: '194C' }),
        })
        // Tax that is kept back leaves nobody's hand.
        const cash = taxablePaise - tdsPaise
        // The driver's purse pays first and the drawer pays the rest. With 500 in the purse and
        // 800 to pay, the purse falls to 0, tripPaise to -300, and the drawer is charged 300.
        const his = Math.min(cash, purse)
        purse -= his
        tripPaise -= cash
        paid.byDrawer += cash - his
        paid.costs += taxablePaise
        paid.tds += tdsPaise
      },
      settle: async () => {
        if (roll(3) > 0) return
        const [returnedPaise, paidPaise] = [Math.max(0, tripPaise), Math.max(0, 0 - tripPaise)]
        await send(`POST /fleet/trips/${trip.id}/settle`, { returnedPaise, paidPaise })
        // Paying the driver what he laid out changes nothing here, as spend has charged it to the
        // drawer already. Given 500, spent 800, then given 400: he returns 100, but the purse
        // holds 400. Taking off those 400 leaves the drawer at 800, just what was spent.
        paid.byDrawer -= purse
        await startTrip()
      },
    }

    // Must come before the first trip, which is started through this client.
    member = join(shop)
    await startTrip()
    const names = Object.keys(deeds) as (keyof typeof deeds)[]
    for (let turn = 0; turn < 100; turn++) {
      clock.now += 86_400_000
      member = join(shop)
      const name = one(names)!
      await deeds[name]()
      done[name] = (done[name] ?? 0) + 1

      // The far day takes in all entries, whatever day the clock has reached.
      const booked = new Map(balancesAt(shop, '9999-12-31').map((of) => [of.account, of.paise]))
      const on = (account: Parameters<typeof booked.get>[0]) => booked.get(account) ?? 0
      const billed = loads.filter(({ isBilled }) => isBilled)
      const collected = sumOf(loads.map(({ collectedPaise }) => collectedPaise))
      const { duePaise } = await send<ToPayDueList>('GET /fleet/to-pay/due')
      // The turn stands on both sides only so that a failure names the day and the deed. Money
      // collected before its bill lies in advances, so it is added to receivables: 4,000 collected
      // on an unbilled load makes owed -4,000. Debts are written as 0 - x because toEqual tells -0
      // from 0.
      expect({
        turn: `${turn}: ${name}`,
        purse: on('advancesGiven'),
        money: on('money'),
        costs: on('expenses'),
        tds: on('tds'),
        gst: on('gst'),
        owed: on('receivables') + on('advances'),
        toPay: duePaise,
      }).toEqual({
        turn: `${turn}: ${name}`,
        purse,
        money: collected - paid.byDrawer,
        costs: paid.costs,
        tds: 0 - paid.tds,
        gst: 0 - sumOf(billed.map((lr) => lr.totalPaise - lr.freightPaise)),
        owed: sumOf(billed.map(({ totalPaise }) => totalPaise)) - collected,
        toPay: sumOf(loads.map((lr) => (lr.isToPay ? lr.totalPaise - lr.collectedPaise : 0))),
      })
    }
    // Each deed must have been drawn at least once, or the run would prove less than it seems to.
    expect(Object.keys(done)).toHaveLength(names.length)
  },
)
