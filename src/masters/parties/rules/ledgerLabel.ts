import { trk } from '#/i18n/tr'

/** What a line of a party's ledger is called, by the kind of its document. */
export const LEDGER_LABEL: Readonly<Record<string, string>> = {
  invoice: trk('Bill'),
  'old-bill': trk('Old bill'),
  'sales-debit-note': trk('Debit note'),
  'credit-note': trk('Credit note'),
  payment: trk('Payment received'),
  refund: trk('Refund'),
  // Whoever buys may sell to the shop as well.
  purchase: trk('Purchase bill'),
  'debit-note': trk('Debit note'),
  'supplier-payment': trk('Supplier payment'),
  // A farmer's, at a commission agent's.
  patti: trk('Patti'),
  milk: trk('Milk'),
  expense: trk('Paid to him'),
  'second-hand': trk('Old gold or item'),
}
