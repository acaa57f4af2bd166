import { tr, trf, trk } from '#/i18n/tr'
import { paiseToRupeeString } from '#/settings/data/rules/csvCell'
import { csvOf } from '#/settings/data/rules/csvOf'
import type { ContactLedger } from '#/masters/parties/client'
import { LEDGER_LABEL } from '#/masters/parties/rules/ledgerLabel'
import { owedNow } from '#/masters/parties/rules/owedNow'

/** A party's account for a period, as the shop hands it over. All sums are the server's. */
export type KhataStatement = Pick<
  ContactLedger,
  'from' | 'to' | 'openingBalancePaise' | 'closingBalancePaise' | 'totals' | 'lines' | 'displayName'
> & {
  gstin: string | null
  /** Paid for an order that is still to come, or owed for old gold: it is in the balance, and pays no bill. */
  heldPaise: number
  /** Of the balance: what somebody else pays, what old gold pays, and what is due on a later day. */
  insurerPaise: number
  financerPaise: number
  handedInPaise: number
  laterPaise: number
  /** Who sells to the shop, too, has two accounts in one balance: what the customer pays, and what the shop owes them. */
  askedPaise: number
  toThemPaise: number
}

type KhataLine = KhataStatement['lines'][number]

/** As the shop calls them; a payment is one, whoever holds the paper. */
const KINDS: Readonly<Record<string, string>> = { ...LEDGER_LABEL, payment: trk('Payment') }

/** In the language of the moment. */
export const khataWords = (kirana: boolean) => ({
  title: kirana ? tr('Khata statement') : tr('Statement of account'),
  period: tr('Period'),
  date: tr('Date'),
  entry: tr('What'),
  debit: tr('Billed'),
  credit: tr('Received'),
  balance: tr('They owe after'),
  opening: tr('Opening balance'),
  held: tr('Held for them'),
  closing: tr('They owe now'),
  total: tr('Total'),
  noEntries: tr('Nothing billed or received in this period.'),
  gstin: tr('GSTIN'),
  kinds: Object.fromEntries(
    Object.entries(KINDS).map(([kind, word]) => [kind, tr(word)]),
  ) as Readonly<Record<string, string>>,
})

export type KhataWords = ReturnType<typeof khataWords>

export type MoneyText = (paise: number) => string
export type DayText = (day: string) => string

export const sameDay: DayText = (day) => day

/** As a spreadsheet reads money. */
export const plainAmount: MoneyText = paiseToRupeeString

/** What lenders pay of what is to come: all that neither the customer nor an insurer does. */
export const financerPaiseOf = ({
  owedPaise = 0,
  askedPaise = owedPaise,
  insurerPaise = 0,
}: Pick<ContactLedger, 'owedPaise' | 'askedPaise' | 'insurerPaise'>): number =>
  Math.max(0, owedPaise - askedPaise - insurerPaise)

export function khataOf(
  ledger: Omit<ContactLedger, 'from' | 'to' | 'lines' | 'totals'> &
    Partial<Pick<ContactLedger, 'from' | 'to' | 'lines' | 'totals'>>,
  displayName: string,
  gstin: string | null,
): KhataStatement {
  const { lines = [], totals = { debitPaise: 0, creditPaise: 0 } } = ledger
  const { openingBalancePaise, closingBalancePaise } = ledger
  const now = owedNow(ledger)
  const heldPaise = now.owedPaise > 0 ? now.heldPaise : 0
  return {
    displayName,
    gstin,
    openingBalancePaise,
    heldPaise,
    insurerPaise: ledger.insurerPaise ?? 0,
    financerPaise: financerPaiseOf(ledger),
    handedInPaise: ledger.handedInPaise ?? 0,
    laterPaise: ledger.laterPaise ?? 0,
    askedPaise: ledger.askedPaise ?? 0,
    toThemPaise: ledger.toThemPaise ?? 0,
    closingBalancePaise: closingBalancePaise + heldPaise,
    totals,
    lines,
    from: ledger.from ?? lines[0]?.date ?? '',
    to: ledger.to ?? lines.at(-1)?.date ?? '',
  }
}

export const entryText = (line: KhataLine, { kinds }: KhataWords): string =>
  [kinds[line.voucherType] ?? line.voucherType, line.voucherNumber].filter(Boolean).join(' ')

/** Who pays which part of what is owed, and when; nothing where all of it is the customer's, and due. */
export const sharesText = (
  {
    closingBalancePaise,
    insurerPaise,
    financerPaise,
    handedInPaise = 0,
    laterPaise = 0,
  }: Pick<KhataStatement, 'closingBalancePaise' | 'insurerPaise' | 'financerPaise'> &
    Partial<Pick<KhataStatement, 'handedInPaise' | 'laterPaise'>>,
  money: MoneyText,
): string[] => [
  ...(insurerPaise > 0 ? [trf('The insurer pays {0} of this', money(insurerPaise))] : []),
  ...(financerPaise > 0 ? [trf('The finance company pays {0} of this', money(financerPaise))] : []),
  ...(handedInPaise > 0 ? [`${tr('Old gold or item')}: ${money(handedInPaise)}`] : []),
  ...(insurerPaise + financerPaise + handedInPaise > 0
    ? [
        trf(
          'The customer pays {0}',
          money(closingBalancePaise - insurerPaise - financerPaise - handedInPaise),
        ),
      ]
    : []),
  ...(laterPaise > 0 ? [trf('{0} of this is due on a later day', money(laterPaise))] : []),
]

/** Messages, links and UPI codes ask for the first of two sums: whoever holds the paper has to find it there. */
const accountsText = (
  { askedPaise, toThemPaise }: Pick<KhataStatement, 'askedPaise' | 'toThemPaise'>,
  money: MoneyText,
): string[] => {
  if (toThemPaise === 0 || (askedPaise === 0 && toThemPaise > 0)) return []
  const onBills = trf('On your bills: {0}.', money(askedPaise))
  const toThem =
    toThemPaise > 0
      ? trf('We owe you: {0}.', money(toThemPaise))
      : trf('We have paid you {0} ahead.', money(-toThemPaise))
  return [`${onBills} ${toThem}`]
}

/** What stands below the balance. */
export const notesOf = (khata: KhataStatement, money: MoneyText): string[] => [
  ...sharesText(khata, money),
  ...accountsText(khata, money),
]

export const amountOrNone = (paise: number, text: MoneyText): string =>
  paise === 0 ? '' : text(paise)

export function khataCsv(khata: KhataStatement, words: KhataWords): string {
  const rows = [
    [words.date, words.entry, words.debit, words.credit, words.balance],
    [khata.from, words.opening, '', '', plainAmount(khata.openingBalancePaise)],
    ...khata.lines.map((line) => [
      line.date,
      entryText(line, words),
      amountOrNone(line.debitPaise, plainAmount),
      amountOrNone(line.creditPaise, plainAmount),
      plainAmount(line.runningBalancePaise),
    ]),
    [
      khata.to,
      words.total,
      plainAmount(khata.totals.debitPaise),
      plainAmount(khata.totals.creditPaise),
      '',
    ],
    ...(khata.heldPaise > 0 ? [[khata.to, words.held, '', '', plainAmount(khata.heldPaise)]] : []),
    [khata.to, words.closing, '', '', plainAmount(khata.closingBalancePaise)],
    ...notesOf(khata, plainAmount).map((note) => [khata.to, note, '', '', '']),
  ]
  return csvOf(rows)
}

/** For a message. */
export function khataText(
  khata: KhataStatement,
  words: KhataWords,
  shopName: string,
  money: MoneyText,
  date: DayText = sameDay,
): string {
  return [
    `${shopName} - ${words.title}: ${khata.displayName}`,
    `${words.period}: ${date(khata.from)} - ${date(khata.to)}`,
    `${words.opening}: ${money(khata.openingBalancePaise)}`,
    ...khata.lines.map((line) => {
      const moved = line.debitPaise ? `+${money(line.debitPaise)}` : `-${money(line.creditPaise)}`
      return `${date(line.date)} ${entryText(line, words)} ${moved} = ${money(line.runningBalancePaise)}`
    }),
    ...(khata.heldPaise > 0 ? [`${words.held}: ${money(khata.heldPaise)}`] : []),
    `${words.closing}: ${money(khata.closingBalancePaise)}`,
    ...notesOf(khata, money),
  ].join('\n')
}
