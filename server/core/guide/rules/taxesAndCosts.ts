/*
 * Corrects what a question about taxes, running costs or loans has been taken for so far, which
 * each rule receives as key. A rule either answers outright through `asks`, with a sentence from
 * `say`, or names another key through `instead`; null leaves the question as it stood. The tests
 * weigh the key, the words said, the names found and the screens the shop has. Constants below the
 * list are read only when a rule is called, so they may stand after it.
 */
import { businessOf } from '../../business/business'
import { answer, type Asked, say } from '../Asked'
import { paysGst } from '../prepare/money'
import { WORKS } from '../prepare/works'
import { costAsked } from '../read/costs'
import { heard } from '../read/heard'
import { mentionsIn } from '../read/mentions'
import { partyOf } from '../read/party'
import { screensIn } from '../weigh/offered'
import { isNumber } from '../words/said'
import type { Rule } from './Rule'
import { COUNTS, MONEY, reads, saysIncomeTax, saysLoan } from './said'

/** Taxes, wages, rent and loans. */
export const TAXES_AND_COSTS: readonly Rule[] = [
  {
    does: 'Income tax and VAT are no GST, and nobody works them out here.',
    says: [
      'advance tax kitna bharna hai',
      'income tax kitna bharna hai',
      'VAT ketlo bharvano che',
      'वैट कितना भरना है',
    ],
    // Income tax is answered only where the question was taken for GST. VAT is also caught under
    // 'ask', 'none' and 'toPay', but there COUNTS must hold as well, so that the mere word is not
    // enough. Income tax is tried first and wins under a GST key if both are named.
    asks: (asked, key) => {
      const { said } = asked
      const isTax = key.startsWith('gst')
      if (isTax && saysIncomeTax(said)) return answer(asked, say(asked, 'incomeTax'))
      const isAsked = isTax || (['ask', 'none', 'toPay'].includes(key) && COUNTS(said))
      return isAsked && saysVat(said) ? answer(asked, say(asked, 'vat')) : null
    },
  },
  {
    does: 'How much was paid for wages, rent, diesel or electricity was spent on them, and is no profit.',
    says: [
      'how much wages did I pay this month',
      'મજૂરી કેટલી આપી આ મહિને',
      'इस महीने मजदूरी कितनी दी',
      'How much salary did I pay in October',
      'october ka kiraya kitna hua',
      'how much salary did I pay Raju in october',
    ],
    askedIn: ['contractor'],
    // A debt, a receipt or any known name in the words leaves the question alone, as does a key in
    // WORKS.
    instead: ({ shop, said, names }, key) => {
      const of = costAsked(said)
      const isOther = said.has('owed', 'received') || mentionsIn(said, names).length > 0
      if (WORKS.has(key) || !COUNTS(said) || !of || isOther) return null
      const isPaid = said.has('payment', 'gave')
      // A lorry's "bhada" is what it earns.
      const isTaken = ['sales', 'profit'].includes(key) && !ON_HIRE.some(screensIn(shop))
      // For 'all' costs, one sign is enough: a word of paying, or a key of sales or profit in a
      // shop without a screen in ON_HIRE. For one kind of cost both are needed, and the result is
      // 'none'. So "gave" under 'profit' moves either of them, while "gave" under another key
      // moves only 'all'.
      if (of === 'all') return isPaid || isTaken ? 'spent' : null
      return isPaid && isTaken ? 'none' : null
    },
  },
  {
    does: 'GST that was paid went to nobody whom the shop knows, whichever month it is for.',
    says: ['GST 4200 bhar diya', 'नवंबर का जीएसटी 4200 भर दिया'],
    // Exactly one number may be said: in "GST 4200 bhar diya" it is the 4200. With a second number
    // nothing here could tell which is the sum, and with a known name the money may have gone to
    // that party, so both give null.
    instead: ({ said, names }, key) =>
      (key.startsWith('gst') || [...MONEY, 'ask', 'none'].includes(key)) &&
      paysGst(said) &&
      said.words.filter(isNumber).length === 1 &&
      mentionsIn(said, names).length === 0
        ? 'expense'
        : null,
  },
  {
    does: 'How much TDS or loan is open stands on its own screen.',
    says: ['TDS kitna bharna hai', 'લોન કેટલી બાકી છે'],
    askedIn: ['contractor'],
    // Keys in WORKS are kept, so that work to be done is not turned into opening a screen.
    instead: (asked, key) => (!WORKS.has(key) && COUNTS(asked.said) ? whereOpen(asked) : null),
  },
  {
    does: 'A sum that was taken, and nothing else, was not spent: it may be the price, or a part of it.',
    says: ['700 liya', '500 lidha'],
    // No key is looked at here: the whole wording decides.
    asks: (asked) => (isTakenSum(asked.said) ? answer(asked, say(asked, 'sayMore')) : null),
  },
]

const ON_HIRE = ['rentals', 'rooms', 'lorryReceipts', 'courier', 'warehouse']
/** By its letters: "wait" sounds like it. */
const saysVat = reads(/\bvat\b|वैट|વ[ેૅ]ટ/iu)
const saysTds = heard('tds|teediyes|tidies')
/** A pledge at a jeweller's and a depositor's loan are others. */
function whereOpen({ shop, said, names }: Asked): 'way:accounting' | 'way:loans' | null {
  // A known party ends it first. TDS is settled before loans, so a shop without the accounting
  // screen gets null for it and the loan test is not reached.
  const has = screensIn(shop)
  if (mentionsIn(said, names, 'party').length > 0) return null
  if (saysTds(said)) return has('accounting') ? 'way:accounting' : null
  const isOther =
    has('warehouse') ||
    businessOf(shop).industryType === 'jewellery' ||
    partyOf(said, names).spoken !== null
  // Known parties have already returned above, so a spoken name at this point is one that was not
  // found among them. It still means somebody's loan, and not the shop's own.
  return saysLoan(said) && has('loans') && !isOther ? 'way:loans' : null
}
/**
 * Anchored at both ends, so one more word breaks the match. "700 liya" fits, and "700 hi liya"
 * too, but "Gita 700 liya" does not.
 */
const isTakenSum = heard('^# ((hi|me|mein|ma|to) )?T$')
