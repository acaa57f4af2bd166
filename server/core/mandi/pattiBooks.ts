import { indiaDay } from '../../../src/billing/indiaDay'
import { type RecordRow, saved, type Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { textOf } from '../books/bills'
import { keepInBooks } from '../books/books'
import { valuesOf } from '../books/heads'
import { amounts, type Amount, type Asked, isWithin } from '../books/voucher'
import { contacts } from '../parties'
import { creditedBy, pattis } from './pattiRecords'

const IS_MANDI_BILL = `kind = 'invoice' AND json_extract(data, '$.origin') = 'MANDI'
  AND json_extract(data, '$.status') = 'ISSUED'`
const BILL_DAY = `date(json_extract(data, '$.invoiceDate'), '+330 minutes')`

/** Every ledger asks for them, in shops that have none too. */
export const PRODUCE_INDEX = `
  CREATE INDEX IF NOT EXISTS book_mandi_bills ON records (business_id, ${BILL_DAY})
    WHERE ${IS_MANDI_BILL};
`

/** None is asked for one party: what it says of the buyer is booked as of any bill. */
export const issuedMandiBills = (shop: Shop, asked: Asked): Saved<Bill>[] =>
  shop
    .rows<RecordRow>(
      `SELECT * FROM records WHERE business_id = :business AND ${IS_MANDI_BILL}
         AND ${BILL_DAY} BETWEEN :from AND :to AND :contactId IS NULL`,
      valuesOf(asked),
    )
    .map((row) => saved<Bill>(row))

const produceOn = ({ lines }: Bill): number =>
  lines.reduce((sum, line) => sum + (line.isCharge ? 0 : line.taxableAmountPaise), 0)

const onDay = (day: string, ...all: Amount[]) =>
  amounts(...all).map((amount) => ({ ...amount, day, contactId: null }))

/**
 * A commission agent sells what is not his. The produce on a buyer's bill is owed to farmers from that day, no
 * income; a patti says to which of them, and what the agent keeps of it is what he earns.
 */
keepInBooks(
  {
    type: 'farmer-produce',

    vouchers: (shop, asked) =>
      issuedMandiBills(shop, asked).map((bill) => {
        const [day, paise] = [indiaDay(bill.invoiceDate), produceOn(bill)]
        return {
          ...{ type: 'farmer-produce', id: bill.id, number: bill.invoiceNumber, day },
          ...{ contactId: null, partyName: textOf(bill.buyerSnapshot['displayName']) },
          ...{ narration: 'Farmer produce sold', amountPaise: paise },
          postings: onDay(day, { account: 'sales', paise }, { account: 'payables', paise: -paise }),
        }
      }),
  },
  {
    type: 'patti',

    vouchers: (shop, asked) =>
      pattis(shop)
        .list({ where: { status: 'MADE', ...(asked.contactId && { contactId: asked.contactId }) } })
        .filter(({ pattiDate }) => isWithin(pattiDate, asked))
        .map((patti) => {
          const { id, number, pattiDate: day, contactId, grossPaise } = patti
          const credited = creditedBy(patti)
          return {
            ...{ type: 'patti', id, number, day, contactId, narration: null },
            ...{ partyName: contacts(shop).find(contactId)?.displayName ?? null },
            amountPaise: grossPaise,
            postings: [
              ...onDay(
                day,
                { account: 'payables', paise: grossPaise },
                { account: 'sales', paise: credited - grossPaise },
              ),
              ...amounts({ account: 'payables', paise: -credited }).map((amount) => ({
                ...{ ...amount, day, contactId },
              })),
            ],
          }
        }),
  },
)
