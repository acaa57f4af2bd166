import type { Shop } from '../../frame/shop'
import { keepInBooks } from '../books/books'
import { valuesOf } from '../books/heads'
import { amounts, type Amount, type Asked, isWithin } from '../books/voucher'
import { contacts } from '../parties/parties'
import { creditNotes } from '../notes/creditNotes'
import { passedCredits, valueOf } from './credits'
import { creditedBy, pattis } from './pattiRecords'

const IS_MANDI_BILL = `kind = 'invoice' AND json_extract(data, '$.origin') = 'MANDI'
  AND json_extract(data, '$.status') = 'ISSUED'`
const BILL_DAY = `date(json_extract(data, '$.invoiceDate'), '+330 minutes')`
/** Of a bill that came after its year was closed, never before its own day. */
const BOOKED_ON = `json_extract(data, '$.bookedOn')`
const PRODUCE = `json_extract(data, '$.farmersPaise')`
const NUMBER = `json_extract(data, '$.invoiceNumber')`
const BUYER = `json_extract(data, '$.buyerSnapshot.displayName')`

/** Every ledger asks for them, in shops that have none too: what it asks stands in the index. */
export const PRODUCE_INDEX = `
  DROP INDEX IF EXISTS mandi_produce_sold;
  CREATE INDEX IF NOT EXISTS mandi_produce_booked ON records (${['business_id', BILL_DAY, 'id', PRODUCE, NUMBER, BUYER, BOOKED_ON].join(', ')})
    WHERE ${IS_MANDI_BILL};
`

/** Without their lines: they are read for every balance. None is asked for one party: it is booked as of any bill. */
function produceSold(shop: Shop, asked: Asked) {
  const day = asked.asDated ? BILL_DAY : `coalesce(${BOOKED_ON}, ${BILL_DAY})`
  return shop.rows<{
    id: string
    day: string
    paise: number
    number: string
    buyer: string | null
  }>(
    `SELECT id, ${day} AS day, ${PRODUCE} AS paise, ${NUMBER} AS number, ${BUYER} AS buyer
     FROM records WHERE business_id = :business AND ${IS_MANDI_BILL}
       AND ${BILL_DAY} <= :to AND ${day} BETWEEN :from AND :to AND :contactId IS NULL`,
    valuesOf(asked),
  )
}

const onDay = (day: string, ...all: Amount[]) =>
  amounts(...all).map((amount) => ({ ...amount, day, contactId: null }))

/**
 * A commission agent sells what is not his. The produce on a buyer's bill is owed to farmers from that day, no
 * income; a patti says to which of them, and what the agent keeps of it is what he earns. Where it comes before the
 * bill, the buyer still has to be billed for as much. What a buyer sent back is owed to nobody once its farmer bears it.
 */
keepInBooks(
  {
    type: 'farmer-produce',

    vouchers: (shop, asked) =>
      produceSold(shop, asked).map(({ id, number, day, buyer: partyName, paise }) => ({
        type: 'farmer-produce',
        id,
        number,
        day,
        contactId: null,
        partyName,
        narration: 'Farmer produce sold',
        amountPaise: paise,
        postings: onDay(
          day,
          { account: 'sales', paise },
          { account: 'farmersProduce', paise: -paise },
        ),
      })),
  },
  {
    type: 'farmer-produce',

    vouchers: (shop, asked) =>
      asked.contactId
        ? []
        : passedCredits(shop.whole)
            .list()
            .flatMap(({ id, contactId, creditNoteId, bookedOn: day, bookedPaise: paise = 0 }) =>
              day && paise > 0 && isWithin(day, asked)
                ? {
                    type: 'farmer-produce',
                    id,
                    number: creditNotes(shop.whole).find(creditNoteId)?.creditNoteNumber ?? null,
                    day,
                    contactId: null,
                    partyName: contacts(shop.whole).find(contactId)?.displayName ?? null,
                    narration: 'Farmer produce came back',
                    amountPaise: paise,
                    postings: onDay(
                      day,
                      { account: 'farmersProduce', paise },
                      { account: 'salesReturns', paise: -paise },
                    ),
                  }
                : [],
            ),
  },
  {
    type: 'patti',

    vouchers: (shop, asked) =>
      pattis(shop)
        .list({ where: { status: 'MADE', ...(asked.contactId && { contactId: asked.contactId }) } })
        .filter(({ pattiDate }) => isWithin(pattiDate, asked))
        .map((patti) => {
          const { id, number, pattiDate: day, contactId, grossPaise, credits } = patti
          const credited = creditedBy(patti)
          const backPaise = valueOf(
            credits.flatMap(({ isBooked, givenBack }) => (isBooked ? givenBack : [])),
          )
          const settledPaise = grossPaise - backPaise
          return {
            type: 'patti',
            id,
            number,
            day,
            contactId,
            narration: null,
            partyName: contacts(shop).find(contactId)?.displayName ?? null,
            amountPaise: grossPaise,
            postings: [
              ...onDay(
                day,
                { account: 'farmersProduce', paise: settledPaise },
                { account: 'sales', paise: credited - settledPaise },
              ),
              ...amounts({ account: 'payables', paise: -credited }).map((amount) => ({
                ...amount,
                day,
                contactId,
              })),
            ],
          }
        }),
  },
)
