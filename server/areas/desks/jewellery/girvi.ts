/*
 * Answers the requests about loans given against pledged ornaments: listing them, giving one,
 * taking money on one and releasing one. A handler reads its body through a schema where it has
 * one, finds the loan or contact in the shop, and replies with the loan as sentLoan shapes it.
 * Giving a loan and taking money both check that the year of the day is open before they write,
 * and both tell the till about cash, with opposite signs. Loading the module also registers the
 * loans as a source for the books.
 */
import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { AFTER_REGISTRATION } from '#/growth/rules/registration'
import { keepInBooks } from '#server/core/books/books'
import { checkYearOpen } from '#server/core/books/closedYears'
import {
  girviLoans,
  girviSource,
  releaseLoan,
  sentLoan,
  takeGirviMoney,
} from '#server/core/jewellery/girvi'
import { registerNumber } from '#server/core/jewellery/registerNumber'
import { contacts } from '#server/core/parties/parties'
import { checkMayLend } from '#server/core/payments/receivedMoney'
import { needsRegistration, registrationsOf } from '#server/core/business/registrations'
import { paidOutHere } from '#server/core/till/shiftRecords'
import { area } from '#server/frame/area'
import { text } from '#server/frame/input'
import { may } from '#server/frame/rights'
import { grams, percent, rupeesAboveZero } from '#server/frame/typedInput'
import { moneyMode } from './moneyMode'

keepInBooks(girviSource)

/**
 * Grams, rupees and percent are what is typed, but the schema hands on milligrams, paise and basis
 * points. The handler stores the values as they come, so converting them again would be wrong by a
 * factor of 100 or 1000.
 */
const newLoan = z.object({
  contactId: z.string(),
  items: z
    .array(
      z.object({
        description: text(80),
        metal: z.enum(['GOLD', 'SILVER', 'PLATINUM']),
        purity: z.string().max(10),
        weightG: grams,
      }),
    )
    .min(1),
  principalRs: rupeesAboveZero,
  ratePctMonth: percent,
  mode: moneyMode.default('CASH'),
})

const paid = z.object({
  kind: z.enum(['INTEREST', 'PRINCIPAL']),
  amountRs: rupeesAboveZero,
  mode: moneyMode.default('CASH'),
})

export const answers = area({
  answers: {
    'GET /jewellery/girvi': may('payments.read', ({ shop, query }) => {
      const live = registrationsOf(shop).girvi
      // A loan is stored without a status, so the filter has to run on what sentLoan returns.
      // Without a status in the query the whole list passes.
      const items = girviLoans(shop)
        .list({ newestFirst: true })
        .map((loan) => sentLoan(shop, loan))
        .filter(({ status }) => !query.status || status === query.status)
      // Until the registration is live the list goes out empty, with the message in its place,
      // even if the shop has loans.
      return { live, message: live ? '' : AFTER_REGISTRATION, items: live ? items : [] }
    }),

    'POST /jewellery/girvi': may('payments.write', ({ shop, body, log }) => {
      needsRegistration(shop, 'girvi')
      const { contactId, items, principalRs, ratePctMonth, mode } = body(newLoan)
      checkMayLend(shop)
      const { displayName } = contacts(shop).get(contactId)
      // One day serves the year check, the number and the loan itself, so the three cannot
      // disagree around midnight.
      const givenOn = indiaDay(shop.madeAt())
      checkYearOpen(shop, givenOn)
      // Comes after the checks, so a loan they refuse takes no number.
      const number = registerNumber(shop, 'GL', givenOn)
      log({
        summary: 'gave a girvi loan',
        subject: `${number} · ${displayName}`,
        amountPaise: principalRs,
      })
      // A positive amount is cash leaving the till.
      if (mode === 'CASH') paidOutHere(shop, principalRs)
      return sentLoan(
        shop,
        girviLoans(shop).add({
          number,
          contactId,
          items: items.map(({ weightG: weightMg, ...item }) => ({ ...item, weightMg })),
          principalPaise: principalRs,
          rateBps: ratePctMonth,
          givenOn,
          mode,
          payments: [],
          releasedOn: null,
        }),
      )
    }),

    'POST /jewellery/girvi/{id}/payments': may('payments.write', ({ shop, params, body, log }) => {
      const { kind, amountRs: amountPaise, mode } = body(paid)
      const loan = girviLoans(shop).get(params.id)
      const day = indiaDay(shop.madeAt())
      checkYearOpen(shop, day)
      log({ summary: 'took money on a girvi loan', subject: loan.number, amountPaise })
      const money = { id: randomUUID(), day, kind, amountPaise, mode }
      // Runs before the till is told, so a payment refused here moves no cash. The reply is built
      // from the loan it returns, as the one read above lacks the new payment.
      const changed = takeGirviMoney(shop, loan, money)
      // The minus sign turns paying out into taking in: ₹500 received is passed as -50,000 paise.
      if (mode === 'CASH') paidOutHere(shop, -amountPaise)
      return sentLoan(shop, changed)
    }),

    'POST /jewellery/girvi/{id}/release': may('payments.write', ({ shop, params }) =>
      sentLoan(shop, releaseLoan(shop, girviLoans(shop).get(params.id))),
    ),
  },

  deeds: {
    'took ornaments in pledge': ['POST /jewellery/girvi'],
    'gave pledged ornaments back': ['POST /jewellery/girvi/{id}/release'],
  },
})
