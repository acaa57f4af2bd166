import { ASK_FOR_REFUND } from '#/documents/sales/credit/rules/mayRefund'
import { tr, trf } from '#/i18n/tr'

/** What the way back of goods is called on a bill's menu. */
export const returnWord = (trade: string | null): string =>
  trade === 'restaurant' ? tr('Refund') : tr('Return (credit note)')

interface Returning {
  trade: string | null
  mayRefund: boolean
  /** This application has no returns. */
  isElsewhere: boolean | undefined
}

/** The way out for whoever wants to cancel or lower a bill that is paid. */
export function returnInstead({ trade, mayRefund, isElsewhere }: Returning): string {
  const word = returnWord(trade)
  if (mayRefund) {
    return trf(
      isElsewhere
        ? 'Open this bill in Orvanta and press "{0}" there: the goods and the money go back with it.'
        : 'Press "{0}" instead: the goods and the money go back with it.',
      word,
    )
  }
  const goods = trf(
    isElsewhere
      ? 'Open this bill in Orvanta and press "{0}" there: the goods go back with it.'
      : 'Press "{0}" instead: the goods go back with it.',
    word,
  )
  return `${goods} ${tr(ASK_FOR_REFUND)}`
}
