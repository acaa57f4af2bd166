/*
 * Holds today's board rate for a customer up to a last day, lists the held rates and lets them go.
 * The amount is not typed: it is read from the board and stored on the lock, so the lock keeps its
 * own figure. Bills and notes reach the locks through the two followers registered on loading, not
 * through a request. A lock that carries an invoiceId counts as used and can no longer be let go.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { boardRowOf } from '#/trade/rules/jewels/jewelLine'
import { followBills, followNotes } from '#server/core/bills/followers'
import { sentLock, spendHeldRates } from '#server/core/jewellery/heldRates'
import { rateLocks } from '#server/core/jewellery/rateLocks'
import { boardOn, rateInput } from '#server/core/jewellery/metalRates'
import { contacts } from '#server/core/parties/parties'
import { area } from '#server/frame/area'
import { refuse } from '#server/frame/refusal'
import { may, only } from '#server/frame/rights'
import { typedDay } from '#server/frame/typedInput'

followBills(spendHeldRates)
// Notes go through the same function as bills, with 'changed' telling it that an existing bill was
// altered.
followNotes((shop, bill) => spendHeldRates(shop, bill, 'changed'))

/**
 * Metal and purity follow the same rules as a rate on the board. The amount is not among the
 * fields, because the handler looks it up itself.
 */
const newLock = rateInput
  .pick({ metal: true, purity: true })
  .extend({ contactId: z.string(), validTill: typedDay })

export const answers = area({
  answers: {
    // Whoever may bill a customer prices by them, also where the customer is somebody else's.
    'GET /jewellery/rate-locks': may('billing.read', ({ shop, query }) => ({
      items: rateLocks(shop)
        .list({ where: { contactId: query.contactId || undefined }, newestFirst: true })
        .filter(({ contactId }) => !shop.isLimited || contacts(shop.seen).find(contactId))
        .map((lock) => sentLock(shop, lock))
        .filter(({ status }) => !query.status || status === query.status),
    })),

    'POST /jewellery/rate-locks': only(['owner', 'admin'], ({ shop, body, log }) => {
      const sent = body(newLock)
      const { displayName } = contacts(shop).get(sent.contactId)
      const today = indiaDay(shop.db.now())
      // Today still counts: on 2026-12-22 a lock valid till 2026-12-22 is accepted and one till
      // 2026-12-21 is refused.
      if (sent.validTill < today) {
        refuse(422, 'DAY_GONE', 'The last day is over already. Pick today or a later day.')
      }
      const rate = boardRowOf(boardOn(shop, today), sent.metal, sent.purity)
      // Without a row on today's board there is no amount to hold. The return also lets TypeScript
      // know that rate is set from here on.
      if (!rate) {
        return refuse(
          422,
          'NO_RATE',
          `There is no ${sent.metal} ${sent.purity} rate on the board. Set today's rate first.`,
        )
      }
      const { ratePerGramPaise } = rate
      log({ summary: 'held a metal rate', subject: displayName, amountPaise: ratePerGramPaise })
      // A new lock starts neither let go nor used; the null invoiceId is what the DELETE handler
      // tests.
      return sentLock(
        shop,
        rateLocks(shop).add({ ...sent, ratePerGramPaise, isLetGo: false, invoiceId: null }),
      )
    }),

    'DELETE /jewellery/rate-locks/{id}': only(['owner', 'admin'], ({ shop, params, log }) => {
      const lock = rateLocks(shop).get(params.id)
      if (lock.invoiceId) refuse(409, 'RATE_USED', 'This rate was used on a bill already.')
      log({ summary: 'let a held rate go', subject: sentLock(shop, lock).customerName ?? '' })
      // The lock is marked and not removed, so it can still be listed afterwards.
      rateLocks(shop).change(lock.id, { isLetGo: true })
    }),
  },

  deeds: {
    'held a rate for a customer': ['POST /jewellery/rate-locks'],
    'let a held rate go': ['DELETE /jewellery/rate-locks/{id}'],
  },
})
