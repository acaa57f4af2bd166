/*
 * Plays 250 random steps on two sites of one shop, for each of four seeds, and checks after every
 * step that the money figures still add up. A turn picks a site, an RA bill and an invoice, builds
 * the table of possible actions around them and runs one. Being refused is a fair outcome, a
 * status of 500 or more is not. Both sites are then read again through the API, and their sums are
 * compared with each other and with the retention register.
 */
import { expect, test } from 'vitest'
import type { ContractProject, RetentionRegister } from '#/desks/projects/types/project'
import { bills, issueBill } from '#server/core/bills/bills'
import { cancelBill } from '#server/core/bills/cancel'
import { payments } from '#server/core/payments/payments'
import { dice } from '#server/demo/dice'
import { testShop } from '#server/demo/testShop'

const DAY = '2026-12-22'

/**
 * Both sites start with 1000 CUM at ₹1,234.56 and 1000 CUM at ₹2,469.12, which is ₹37,03,680 in
 * all. The check on variationPaise below subtracts that very sum, so quantities and rates here
 * cannot change alone.
 */
async function sites(seed: number) {
  const server = testShop('contractor', `${DAY}T06:00:00Z`)
  const { send, make } = server
  const client = await make('/contacts', {
    displayName: 'Kiran Patel',
    billingAddress: { city: 'Anand' },
    stateCode: '24',
  })
  const ids: string[] = []
  for (const name of ['Wall', 'Shed']) {
    const { id } = await make('/contract-projects', {
      contactId: client.id,
      name,
      contractValuePaise: 5_00_000_00,
      startOn: DAY,
      retentionBps: 700,
    })
    const lines = [1, 2].map((no) => ({
      description: `Work ${no}`,
      unit: 'CUM',
      contractQty: '1000',
      ratePaise: 1_234_56 * no,
    }))
    await send(`PUT /contract-projects/${id}/boq`, { lines })
    ids.push(id)
  }
  return { ...server, ids, roll: dice(seed), client }
}

test.each([1, 2, 3, 4])(
  'whatever is done to sites, in whatever order, their money adds up (%i)',
  async (seed) => {
    const { send, shop, ids, roll, client } = await sites(seed)
    const invoices: string[] = []
    const counts: Record<string, number> = {}
    // issueBill and cancelBill are called directly and not through a route, so they get their
    // transaction here, and a status of 200 that lets them be counted like a reply of send.
    const inOne = (work: () => unknown) => {
      shop.db.transaction(() => void work())
      return { status: 200 }
    }

    // All choices draw on the one roll of the seed, so a roll that is added or moved shifts the
    // later choices of that seed.
    for (let turn = 0; turn < 250; turn++) {
      const at = `/contract-projects/${ids[roll(2)]}`
      const { data: project } = await send<ContractProject>(`GET ${at}`)
      // Two turns in three take the first RA bill, the others a random one. With no bill yet,
      // roll(1) gives index 0 and ra is undefined; the routes are then called with an id that no
      // bill has.
      const ra = project.raBills[roll(3) === 0 ? roll(project.raBills.length || 1) : 0]
      // The index is -1 in two of the four cases, and -2 or 0 in the others: the newest invoice,
      // the one before it, or the first.
      const invoice = bills(shop).find(invoices.at(roll(2) - 1 - roll(2)) ?? '')
      const amountPaise = 1 + roll(9_000_00)
      const deeds = {
        advance: () => send(`POST ${at}/advance`, { amountPaise, source: 'UPI' }),
        // Quantities are cumulative, so each line starts from what is billed to date and adds 0 to
        // 14.9. With 12.3 billed and a roll of 47 it sends (123 + 47) / 10 = 17.0.
        measure: () =>
          send(`POST ${at}/ra-bills`, {
            measuredOn: DAY,
            lines: project.abstract.map(({ boqLineId, billedToDate }) => ({
              boqLineId,
              cumulativeQty: ((Number(billedToDate) * 10 + roll(150)) / 10).toFixed(1),
            })),
            advanceRecoveredPaise: roll(2) * roll(5_000_00),
            liquidatedDamagesPaise: roll(3) === 0 ? roll(500_00) : 0,
          }),
        // Only an invoice that was really made joins the list from which later turns pick one to
        // issue, cancel, credit or pay.
        bill: async () => {
          const path = `POST /contract-ra-bills/${ra?.id}/invoice` as const
          const reply = await send<{ invoiceId: string }>(path, {})
          if (reply.status < 300) invoices.push(reply.data.invoiceId)
          return reply
        },
        issue: () =>
          invoice?.status === 'DRAFT' ? inOne(() => issueBill(shop, invoice.id)) : { status: 409 },
        apply: () => send(`POST /contract-ra-bills/${ra?.id}/apply-advance`, {}),
        release: () => send(`POST ${at}/retention-release`, { amountPaise, source: 'UPI' }),
        cancel: () =>
          invoice && roll(3) === 0
            ? inOne(() => cancelBill(shop, invoice.id, 'Any'))
            : { status: 409 },
        cancelRa: () => send(`POST /contract-ra-bills/${ra?.id}/cancel`, { reason: 'Any' }),
        // A refused note has no data, so there is nothing to issue and the turn counts as refused.
        credit: async () => {
          const lines = [{ originalInvoiceLineId: invoice?.lines[0]?.id, quantity: '0.5' }]
          const note = { originalInvoiceId: invoice?.id, reason: 'Measured again', lines }
          const { data } = await send<{ id: string }>('POST /credit-notes', note)
          return data ? send(`POST /credit-notes/${data.id}/issue`, {}) : { status: 409 }
        },
        order: async () => {
          const line = {
            kind: 'CHANGE',
            boqLineId: project.boq[0]?.id,
            qty: roll(2) ? '2.5' : '-1',
          }
          const order = { orderedOn: DAY, title: 'More', lines: [line] }
          const { data } = await send<{ id: string }>(`POST ${at}/variations`, order)
          const decision = { decision: 'APPROVED', decidedByName: 'Patel', decidedOn: DAY }
          const path = `POST /contract-projects/variations/${data.id}/decide` as const
          const first = await send(path, decision)
          // An approval that went through must not work a second time, or the quantity would
          // change twice.
          if (first.status < 300) expect((await send(path, decision)).status).toBe(409)
          return first
        },
        // If the allocation is refused, the payment made just before stays in the shop, where
        // payBack can still pick it.
        pay: async () => {
          const money = { contactId: client.id, source: 'UPI', amountPaise }
          const { data } = await send<{ id: string }>('POST /payments', money)
          const allocations = [{ invoiceId: invoice?.id, amountPaise }]
          return send(`POST /payments/${data.id}/allocate`, { allocations })
        },
        payBack: () => {
          const all = payments(shop).list()
          const back = { amountPaise: 1 + roll(500_00), reason: 'Any' }
          return send(`POST /payments/${all[roll(all.length || 1)]?.id}/refund`, back)
        },
      }
      const names = Object.keys(deeds) as (keyof typeof deeds)[]
      const usual = ['measure', 'bill', 'issue', 'issue'] as const
      // Half the turns draw from the usual chain of measuring, billing and issuing, with issue in
      // it twice. Without that weight few invoices would get as far as being issued, and the other
      // actions would have little to work on.
      const name = roll(2) ? usual[roll(4)]! : names[roll(names.length)]!
      const { status } = await deeds[name]()
      expect(status).toBeLessThan(500)
      // Only successes are counted, by name; at the end at least ten of the twelve actions must
      // have succeeded once.
      if (status < 300) counts[name] = (counts[name] ?? 0) + 1

      let heldPaise = 0
      for (const id of ids) {
        const { data } = await send<ContractProject>(`GET /contract-projects/${id}`)
        const { figures, boq, advances, abstract, raBills } = data
        // Money given back has left the advance but was still received, so it has to be added to
        // what is recovered, reserved and left.
        const backPaise = advances
          .flatMap(({ refundVouchers }) => refundVouchers)
          .reduce((sum, refund) => sum + refund.amountPaise, 0)
        const { advanceRecoveredPaise, advanceReservedPaise, advanceLeftPaise } = figures
        expect(figures.advanceReceivedPaise).toBe(
          advanceRecoveredPaise + advanceReservedPaise + advanceLeftPaise + backPaise,
        )
        for (const paise of [advanceLeftPaise, advanceReservedPaise, figures.dueOnBillsPaise]) {
          expect(paise).toBeGreaterThanOrEqual(0)
        }
        expect(figures.retentionWithheldPaise).toBe(
          (figures.retentionReleasedPaise ?? 0) + figures.retentionHeldPaise,
        )
        expect(figures.variationPaise).toBe(figures.boqTotalPaise - 37_03_680_00)
        // An order of -1 must not take the contract quantity below what is billed already.
        for (const { billedQty, contractQty } of boq) {
          expect(Number(billedQty)).toBeLessThanOrEqual(Number(contractQty))
        }
        // What is not billed of the work can still be billed; notes come to whole rupees.
        const isAllIssued = raBills.every(
          ({ status, invoice }) => status === 'CANCELLED' || invoice?.status === 'ISSUED',
        )
        const measuredPaise = abstract.reduce(
          (sum, { billedToDate, ratePaise }) => sum + Number(billedToDate) * ratePaise,
          0,
        )
        // While an invoice is still a draft the two sums may differ, so they are compared only
        // when each RA bill is cancelled or has its invoice issued. Rounding may put them apart by
        // less than ₹10.
        if (isAllIssued) {
          expect(Math.abs(measuredPaise - figures.workBilledPaise)).toBeLessThan(10_00)
        }
        heldPaise += figures.retentionHeldPaise
      }
      const register = await send<RetentionRegister>('GET /contract-projects/retention-register')
      expect(register.data.totals.heldPaise).toBe(heldPaise)
    }
    // Each of them was done, and not refused all the time.
    expect(Object.keys(counts).length).toBeGreaterThan(9)
  },
)
