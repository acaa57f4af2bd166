import { ALL_DAYS, type Source } from './voucher'
import { valuesOf, WITH_OLD_BILLS } from './heads'

interface OldBill {
  id: string
  contactId: string
  invoiceNumber: string | null
  partyName: string | null
  owedWhenBackPaise: number
  backOn: string
}

/**
 * What was still owed on bills that came back from a backup. Their sales and taxes stand in the books of the
 * shop that they were made in; the money comes into this one.
 */
export const oldBillSource: Source = {
  type: 'old-bill',

  vouchers: (shop) =>
    shop
      .rows<OldBill>(`${WITH_OLD_BILLS} SELECT * FROM bill`, valuesOf(ALL_DAYS))
      .map(
        ({ id, contactId, invoiceNumber, partyName, owedWhenBackPaise: paise, backOn: day }) => ({
          type: 'old-bill',
          id,
          number: invoiceNumber,
          day,
          contactId,
          partyName,
          narration: 'Still owed on an old bill',
          amountPaise: Math.abs(paise),
          postings: [
            { account: 'receivables', paise, day, contactId },
            { account: 'equity', paise: -paise, day, contactId },
          ],
        }),
      ),
}
