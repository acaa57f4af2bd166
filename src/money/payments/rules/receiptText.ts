/*
 * Builds the plain text of a receipt from its snapshot and a day that is already formatted. Facts
 * that are missing or zero become falsy entries in a list, which are filtered out before the rest
 * are joined by line breaks, so the order of the list is the order of the message.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import type { ReceiptSnapshot } from '../client'
import { modeWord } from './modes'

export const sectionText = ({ tdsSection }: Pick<ReceiptSnapshot, 'tdsSection'>): string =>
  tdsSection ? ` (s.${tdsSection})` : ''

/** What the money is that no bill has used. */
export const restWords = ({ isDeposit }: Pick<ReceiptSnapshot, 'isDeposit'>): string =>
  isDeposit ? tr('Deposit held, to be given back') : tr('Paid on account')

/**
 * The day comes in as words and bills are told by number, so neither receivedAt nor invoiceId is
 * needed.
 */
type Receipt = Omit<ReceiptSnapshot, 'receivedAt' | 'allocations'> & {
  allocations: readonly Omit<ReceiptSnapshot['allocations'][number], 'invoiceId'>[]
}

/** A receipt as a message, each fact on its line. */
export function receiptText(receipt: Receipt, day: string): string {
  // cashPaise is what arrived, amountPaise what was set against bills: with ₹100 of TDS, ₹900
  // received can settle ₹1,000.
  const { source, reference, payerName, amountPaise, cashPaise, tdsPaise, allocations } = receipt
  const kept = formatPaise(tdsPaise ?? 0)
  return [
    tr('PAYMENT RECEIPT'),
    trf('{0} received by {1} on {2}', formatPaise(cashPaise ?? amountPaise), modeWord(source), day),
    tdsPaise &&
      (amountPaise > 0
        ? trf(
            '{0} TDS kept by the payer{1}; {2} set against bills',
            kept,
            sectionText(receipt),
            formatPaise(amountPaise),
          )
        : `${trf('TDS kept by the payer{0}', sectionText(receipt))}: ${kept}`),
    payerName && trf('From {0}', payerName),
    reference && trf('Reference {0}', reference),
    ...allocations.map((part) => {
      const ra = part.raBillNumber ? ` (${trf('RA bill {0}', part.raBillNumber)})` : ''
      return `${part.invoiceNumber ?? tr('Bill')}${ra}: ${formatPaise(part.amountPaise)}`
    }),
    receipt.onAccountPaise && `${restWords(receipt)}: ${formatPaise(receipt.onAccountPaise)}`,
  ]
    .filter(Boolean)
    .join('\n')
}
