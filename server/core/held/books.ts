/*
 * Turns each sum a shop has kept out of held money into an 'other-income' voucher, by finding
 * payments whose stored text has an earned refund and posting those refunds on their Indian day.
 */
import { indiaDay } from '#/billing/indiaDay'
import { type RecordRow, saved } from '../../frame/records'
import { isWithin, type Posting, type Source } from '../books/voucher'
import { contacts } from '../parties/parties'
import type { Payment } from '../payments/payments'

/**
 * Index and query share this text, because SQLite uses a partial index only where the query
 * implies its condition. It matches the JSON exactly as stored, with no space after the colon.
 */
const HAS_EARNED = `kind = 'payment' AND instr(data, '"isEarned":true')`

/** Every balance asks for them, in shops that have none too. */
export const EARNED_INDEX = `
  CREATE INDEX IF NOT EXISTS payments_earned ON records (business_id, kind) WHERE ${HAS_EARNED};
`

/** What was held and the shop has kept: from that day on it is earned. */
export const keptDepositSource: Source = {
  type: 'other-income',

  vouchers: (shop, asked) =>
    shop
      .rows<RecordRow>(`SELECT * FROM records WHERE business_id = :business AND ${HAS_EARNED}`)
      .map((row) => saved<Payment>(row))
      .flatMap(({ refunds, contactId, payerName, reference }) =>
        refunds.flatMap(({ id, isEarned, createdAt, amountPaise, reason }) => {
          const day = indiaDay(createdAt)
          // A payment can also have refunds that were handed back, so each is tested by itself, on
          // its own day.
          if (!isEarned || !isWithin(day, asked)) return []
          const of = { day, contactId }
          // ₹1,400 kept gives 140000 and -140000, which sum to zero.
          const postings: Posting[] = [
            { ...of, account: 'deposits', paise: amountPaise },
            { ...of, account: 'otherIncome', paise: -amountPaise },
          ]
          const named = contactId && contacts(shop).find(contactId)?.displayName
          return {
            type: 'other-income' as const,
            id,
            number: null,
            ...of,
            at: createdAt,
            partyName: named || payerName,
            narration: [reference, reason].filter(Boolean).join(' · '),
            amountPaise,
            // No money came for it now.
            isKept: true,
            postings,
          }
        }),
      ),
}
