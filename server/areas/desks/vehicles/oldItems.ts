/*
 * Serves the register of second-hand goods and old metal that a shop takes in: listing, buying,
 * correcting and deleting. When the module loads, it hooks the register into bills, credit notes,
 * the books and the cost figures, so an entry can come from a bill as well as from these routes. A
 * request is first parsed by the zod shapes, then checked against closed years and the state of
 * the item, and then written through the register's functions. Where cash moves on a correction or
 * a deletion, the shift records of the till are told as well, so the two must stay in step.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { timesOver } from '#/billing/rounding'
import { formatPaise } from '#/billing/units'
import { PAID_BY } from '#/desks/kit/rules/paidBy'
import { bills } from '#server/core/bills/bills'
import { followBills, followNotes } from '#server/core/bills/followers'
import { businessOf } from '#server/core/business/business'
import { keepInBooks } from '#server/core/books/books'
import { checkYearOpen } from '#server/core/books/closedYears'
import { checkSeen } from '#server/core/changes/edits'
import { keepAtCost } from '#server/core/figures/costs'
import { bookBoughtBack } from '#server/core/registers/bookBoughtBack'
import { meltedAtCost, oldItemsAtCost, oldItemSource } from '#server/core/registers/books'
import { enterEarlierBills } from '#server/core/registers/earlierBills'
import { EXCHANGE_INDEX } from '#server/core/registers/exchanged'
import { takeForgotten } from '#server/core/registers/notYetPaid'
import {
  oldItems,
  paidOut,
  sentItem,
  standingItems,
  summaryOf,
  takenBack,
} from '#server/core/registers/oldItems'
import { buyOldItem, leaveToOldItem, takeOldItem } from '#server/core/registers/takeOldItem'
import { paidOutHere, putBack } from '#server/core/till/shiftRecords'
import { area } from '#server/frame/area'
import { refuse } from '#server/frame/refusal'
import { may } from '#server/frame/rights'
import { grams, percent, rupees, rupeesAboveZero, words } from '#server/frame/typedInput'

followBills(takeOldItem)
followBills(leaveToOldItem)
followNotes(leaveToOldItem)
keepInBooks(oldItemSource)
keepAtCost({ held: oldItemsAtCost, takenOut: meltedAtCost })

/**
 * The parsers return stored units although the fields are named after what is typed: the handlers
 * take valueRs as paise, weightG as milligrams and testPurityPct as hundredths of a percent.
 * Converting again further down would multiply twice.
 */
const metal = z.object({
  kind: z.enum(['GOLD', 'SILVER', 'PLATINUM']),
  purity: words(10),
  weightG: grams,
  deductionPct: percent.optional(),
  testPurityPct: percent.optional(),
})
const article = z.object({
  kind: z.literal('ITEM'),
  description: words(120),
  identifier: words(40).optional(),
})
const paidBy = z.enum(PAID_BY.map(([way]) => way)).optional()
const common = { valueRs: rupeesAboveZero, partyName: words(191).optional(), paidBy }

const newItem = z.discriminatedUnion('kind', [metal.extend(common), article.extend(common)])

/**
 * Left out and null are different here. For paidOutRs, leaving it out keeps the payouts as they
 * are, while null means that nothing has been paid out. VOID is no choice, so a request cannot set
 * it.
 */
const changes = z.object({
  testPurityPct: percent.nullish(),
  meltLossG: grams.nullish(),
  status: z.enum(['HELD', 'MELTED', 'SOLD']).optional(),
  soldForRs: rupees.nullish(),
  paidOutRs: rupees.nullish(),
  paidOutBy: paidBy,
  notes: words(500).optional(),
})

export const answers = area({
  tables: EXCHANGE_INDEX,
  everyMinute(shop) {
    enterEarlierBills(shop)
    takeForgotten(shop)
  },
  answers: {
    'GET /old-items': may('purchases.read', ({ shop, query }) => {
      // METAL is a word of the filter and not a stored kind: it lets through whatever is not an
      // ITEM.
      const isOfKind = (kind: string) =>
        !query.kind || kind === query.kind || (query.kind === 'METAL' && kind !== 'ITEM')
      const items = standingItems(shop)
        .map(sentItem)
        .filter(({ kind }) => isOfKind(kind))
      // The summary is taken before the status filter, so it covers the chosen kind whatever
      // status was asked for. Void entries are listed just when the query asks for VOID.
      return {
        summary: summaryOf(items),
        items: items.filter(({ status }) =>
          query.status ? status === query.status : status !== 'VOID',
        ),
      }
    }),

    'POST /old-items': may('purchases.write', ({ shop, body, log }) => {
      const sent = body(newItem)
      checkYearOpen(shop, shop.madeAt())
      const { valueRs: valuePaise, partyName = null, paidBy: way = 'CASH' } = sent
      const bought = { valuePaise, partyName, paidBy: way }
      log({ summary: 'bought an old item', amountPaise: sent.valueRs })
      if (sent.kind === 'ITEM') {
        if (!sent.description) refuse(422, 'NO_TEXT', 'Write what the old item is.')
        return buyOldItem(shop, {
          ...bought,
          kind: 'ITEM',
          description: sent.description ?? '',
          identifier: sent.identifier ?? null,
          purity: '',
          weightInMg: 0,
          allowedLossMg: null,
          testPurityBps: null,
        })
      }
      if (!sent.purity) refuse(422, 'NO_PURITY', 'Type the purity, like 22K or 916.')
      if (sent.weightG === 0) refuse(422, 'NO_WEIGHT', 'Type the weight in grams, like 10.250.')
      const { kind, weightG: weightInMg, deductionPct, testPurityPct: testPurityBps = null } = sent
      // The allowed loss is the weight times the deduction in ten-thousandths: 10,000 mg with 2%
      // (200) allows 200 mg. A deduction of zero gives null, the same as none typed.
      return buyOldItem(shop, {
        ...bought,
        kind,
        weightInMg,
        testPurityBps,
        purity: sent.purity ?? '',
        description: '',
        identifier: null,
        allowedLossMg: deductionPct ? timesOver(weightInMg, deductionPct, 10_000) : null,
      })
    }),

    'PATCH /old-items/{id}': may('purchases.write', ({ shop, params, body, header }) => {
      checkSeen(shop, oldItems(shop), params.id, header('X-Base-Version'))
      const item = oldItems(shop).get(params.id)
      const sent = body(changes)
      // The item's own status stands in for one that was not sent, so the checks below judge the
      // status that will be stored.
      const { status = item.status, soldForRs, paidOutRs, notes } = sent
      if (item.status === 'VOID') {
        refuse(409, 'OLD_ITEM_VOID', 'This entry is void: its bill was cancelled or changed.')
      }
      const isMetal = item.kind !== 'ITEM'
      if (status === 'MELTED' && !isMetal) {
        refuse(422, 'NOT_METAL', 'Only gold, silver and platinum can be melted.')
      }
      if (isMetal && (sent.meltLossG ?? 0) > item.weightInMg) {
        refuse(422, 'MORE_THAN_WEIGHT', 'The melt loss cannot be more than the weight taken in.')
      }
      // A year that was closed without it in stock stays so.
      if (item.soldOn && status !== 'SOLD') checkYearOpen(shop, item.soldOn)
      // Going back to HELD clears the melting day, which changes the year it lies in. A melted
      // item that is then sold keeps that day, so its year is not asked for.
      if (item.meltedOn && status === 'HELD') checkYearOpen(shop, item.meltedOn)
      const today = indiaDay(shop.madeAt())
      const payouts = [...item.payouts]
      const last = payouts.at(-1)
      // paidOutRs is the whole sum paid so far, not a further instalment. With ₹5,000 paid out,
      // sending 8000 books ₹3,000 more, and sending null takes the ₹5,000 back.
      const morePaise = paidOutRs === undefined ? 0 : (paidOutRs ?? 0) - paidOut(item)
      if (morePaise !== 0) {
        if (paidOutRs && paidOutRs > item.excessPaise) {
          const owed = formatPaise(item.excessPaise)
          refuse(422, 'MORE_THAN_OWED', `That is more than the shop owes for it: ${owed}.`)
        }
        checkYearOpen(shop, today)
        // A rise is one payout in the way that was sent, or in cash. A fall is passed to takenBack
        // as a positive sum, and the parts it returns carry their own way, so the drawer is
        // touched for the cash parts alone.
        const moved =
          morePaise > 0
            ? [{ mode: sent.paidOutBy ?? 'CASH', paise: morePaise }]
            : takenBack(payouts, -morePaise)
        for (const part of moved) {
          payouts.push({ day: today, ...part })
          if (part.mode === 'CASH') paidOutHere(shop, part.paise)
        }
        // Phones keep its paper as long as the bill is as it was, and that says what is still owed.
        if (item.invoiceId) bills(shop).change(item.invoiceId, {})
      } else if (last && last.paise > 0 && sent.paidOutBy) {
        // Only the way was typed wrong.
        const { day, paise, mode: before = 'CASH' } = last
        const mode = sent.paidOutBy
        if (mode !== before) {
          // The payout keeps its day and sum, so it is the year of that day that must be open, and
          // the drawer is corrected for that day too. From CASH to BANK, the sum is taken off the
          // cash paid out; from BANK to CASH, it is added.
          checkYearOpen(shop, day)
          payouts.splice(-1, 1, { day, paise, mode })
          if (mode === 'CASH') paidOutHere(shop, paise, day)
          if (before === 'CASH') paidOutHere(shop, -paise, day)
        }
      }
      // Days already set are kept, so saving a sold item again does not move its sale to today.
      // Any status but SOLD clears soldOn.
      return oldItems(shop).change(item.id, {
        ...(isMetal && { testPurityBps: sent.testPurityPct, meltLossMg: sent.meltLossG }),
        status,
        meltedOn:
          status === 'HELD' ? null : (item.meltedOn ?? (status === 'MELTED' ? today : null)),
        payouts,
        notes,
        soldForPaise: soldForRs,
        soldOn: status === 'SOLD' ? (item.soldOn ?? today) : null,
      })
    }),

    'DELETE /old-items/{id}': may('purchases.write', ({ shop, params }) => {
      const item = oldItems(shop).get(params.id)
      if (item.source !== 'MANUAL') {
        refuse(409, 'FROM_BILL', 'This came with a bill. Change or cancel the bill instead.')
      }
      const resale = standingItems(shop).find(({ id }) => id === item.id)?.resale
      if (resale) refuse(409, 'ITEM_SOLD', `It is sold already, on bill ${resale.invoiceNumber}.`)
      checkYearOpen(shop, item.entryDate)
      // The item was read before its removal because the last two calls still need it: one books
      // the purchase as gone, the other returns its value to the shift that had paid for it.
      oldItems(shop).remove(item.id)
      bookBoughtBack(shop, item, null)
      putBack(shop, item.paidFromShiftId, item.valuePaise)
    }),
  },

  // Gives a new shop one old item that fits its trade, and none in other trades. Values are in
  // paise, so 850_00 is ₹850, and the gold's 168 mg is about 2% of its 8,420 mg.
  seed: (shop) => {
    const bought = { partyName: 'Sunita Shah', testPurityBps: null, allowedLossMg: null }
    const article = { ...bought, kind: 'ITEM', purity: '', weightInMg: 0 } as const
    switch (businessOf(shop).industryType) {
      case 'automobile':
        buyOldItem(shop, {
          ...article,
          description: 'Old car battery',
          identifier: null,
          valuePaise: 850_00,
        })
        break
      case 'retail':
        buyOldItem(shop, {
          ...article,
          description: 'Old phone, 64 GB',
          identifier: '353918057103126',
          valuePaise: 3_200_00,
        })
        break
      case 'jewellery':
        buyOldItem(shop, {
          ...bought,
          kind: 'GOLD',
          purity: '22K',
          weightInMg: 8_420,
          allowedLossMg: 168,
          description: '',
          identifier: null,
          valuePaise: 94_500_00,
        })
        break
      default:
    }
  },

  deeds: {
    'took in old goods': ['POST /old-items'],
    'changed old goods': ['PATCH /old-items/{id}'],
    'deleted old goods': ['DELETE /old-items/{id}'],
  },
})
