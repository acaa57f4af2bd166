/*
 * Settles questions of how much money moved, what was sold and what is still open. One rule relies
 * on work that was ruled out earlier, and reads `never` and `first` for it; the others go by the
 * sentence and mostly by the current key. moneyOfDay chooses between kinds of money for shops that
 * work by appointment. The matchers and lists below the rules are read only when a rule runs.
 */
import { PEOPLE } from '../read/counts'
import { heard } from '../read/heard'
import { mentionsIn } from '../read/mentions'
import { partyOf } from '../read/party'
import { type Said, saysAny } from '../words/said'
import { wordSet } from '../words/sound'
import type { Rule } from './Rule'
import { GOODS, hears, isHowMuch, isQuestion, MONEY, NOT, partyIn } from './said'

/** How much money changed hands, and what was sold or earned for it. */
export const MONEY_ASKED: readonly Rule[] = [
  {
    does: 'Where money has not changed hands, what stands open is told.',
    says: [
      'Gita ne 500 nahi diye abhi',
      'Balaji Hardware ne 2000 diye?',
      'Gita ka payment aaya kya',
    ],
    // `first` still shows what the sentence looked like before payment was ruled out. For "Gita ne
    // 500 nahi diye abhi" that is a payment, `never` contains it, and Gita is known, so her
    // balance is told. A question whether somebody has paid gets there too, unless it is a
    // reminder.
    instead: (asked, key, first, never) =>
      (['payment', 'pay_supplier', 'debtors', 'toPay'].includes(first) ||
        (key !== 'remind' && isQuestion(asked.said) && hasPaid(asked.said))) &&
      never.includes('payment') &&
      partyIn(asked)
        ? 'balance'
        : null,
  },
  {
    does: 'How much somebody gave or took is no work, and what a customer bought no purchase.',
    says: [
      'Metro ko kal kitna diya',
      'Metro se kitna chawal liya',
      'what did Gita buy this month',
      'Gita ne aaj kitna diya',
    ],
    instead: (asked, key) => {
      // The wider keys in TOLD_OF count only beside today or yesterday, as in "Gita ne aaj kitna
      // diya". Without such a day, only keys of money and goods do.
      const isOfDays = asked.said.has('today', 'yesterday') && TOLD_OF.includes(key)
      const isAsked = ([...MONEY, ...GOODS].includes(key) || isOfDays) && isHowMuch(asked.said)
      const type = partyIn(asked)?.type
      // Purchases of a CUSTOMER need no word for how much: "what did Gita buy this month" passes
      // without one. Without a known party the answer is null.
      return type && (isAsked || (key === 'purchases' && type === 'CUSTOMER')) ? 'milkTaken' : null
    },
  },
  {
    does: 'What went out on credit is what its bills leave unpaid, and no money that came or was spent.',
    says: ['aaj udhaar kitna gaya', 'aaj kitna maal udhaar diya'],
    // The key is not looked at, so this can replace any reading. The words have to carry it alone:
    // how much, credit that went out, and no name spoken.
    instead: ({ said, names }) =>
      isHowMuch(said) && wentOnCredit(said) && partyOf(said, names).spoken === null
        ? 'onCredit'
        : null,
  },
  {
    does: 'For how much was sold is told by the sales, and not by the stock.',
    says: ['આજે દુકાને કેટલાનો માલ વેચાયો', 'chawal ketla vechai'],
    instead: ({ said, names }, key) => {
      if (!isSoldFor(said)) return null
      // "chawal ketla vechai" read as onHand becomes itemSales, unless the word for stock itself
      // was spoken.
      if (key === 'onHand') return said.has('stock') ? null : 'itemSales'
      const isOfAll = ['stockValue', 'purchases', 'ask', 'none'].includes(key)
      return isOfAll && mentionsIn(said, names).length === 0 ? 'sales' : null
    },
  },
  {
    does: 'Where people come by appointment, "today" alone asks who comes, but not beside money.',
    says: [
      'sales today',
      'cash today',
      "today's profit",
      "today's expenses",
      'aaj ka hisab',
      'total today',
      'આજનો નફો',
      'आज का हिसाब',
    ],
    askedIn: ['services', 'salon'],
    instead: ({ said }, key) => (key === 'appointments' ? moneyOfDay(said) : null),
  },
]

const wentOnCredit = heard(
  '(udhar|udhari|credit)( ~){0,4} (G|gaya|gayi|gaye|gayu|gayo)|G.* (udhar|udhari|credit)',
)
const hasPaid = heard('(payment|paisa|paise|bhugtan) V|(did|has) .*(pay|paid)')
/** "Kitna maal bika nahi" lies in the shop. */
const isSoldFor = hears(
  '(kitna|kitne|kitni|ketla|ketlu|ketlo|ketli|much)( ~){0,3} (vechayo|vechayu|vechaya|vechayi|vechai|bika|bike|biki|sold)',
  NOT,
)
const saysProfit = heard('profit|profits|munafa|munafo|nafa|nafo|fayda|faydo')
const saysIncome = heard('hisab|income|inkam|aamdani|aavak|earning|earnings')
const saysTotal = heard('total|kul')
const VISITORS = wordSet(
  'appointment appointments booking bookings visit visits client clients patient patients mareez dardi',
)
/** Which money of a day is asked for. "Total appointments today" are no money. */
function moneyOfDay(said: Said): 'profit' | 'spent' | 'sales' | 'cash' | null {
  // The order decides when several words fit: a sentence with both sales and cash gives sales, and
  // profit comes before all others.
  if (saysProfit(said)) return 'profit'
  if (said.has('expense')) return 'spent'
  if (said.has('sales') || saysIncome(said)) return 'sales'
  if (said.has('cash')) return 'cash'
  // A total beside customers, patients or other people counts heads, so it is not turned into
  // sales.
  const areVisitors = said.has('customer') || saysAny(said, VISITORS) || saysAny(said, PEOPLE)
  return saysTotal(said) && !areVisitors ? 'sales' : null
}
/** What a question of what somebody gave today is taken for. */
const TOLD_OF = ['balance', 'visits', 'collection', 'job_new', 'job_status', 'ask', 'none']
