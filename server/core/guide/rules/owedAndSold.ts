/*
 * These rules sort out who owes whom, and what was sold from what was collected. Each takes the
 * screen key a sentence was first read as, checks it against a short list of keys that may be
 * mistaken, then tests the words and returns the right key, or null to leave things alone. The
 * word tests stand below the array as constants; that works because the rules call them only when
 * a question comes in, after the module has loaded.
 */
import type { Asked } from '../Asked'
import { groupsOf } from '../names/sameWords'
import { heard } from '../read/heard'
import { mentionsIn } from '../read/mentions'
import { partyOf } from '../read/party'
import { runsOf } from '../read/runs'
import type { Said } from '../words/said'
import type { Rule } from './Rule'
import { COUNTS, hears, reads } from './said'

/** Who owes whom, and what came in and was sold. */
export const OWED_AND_SOLD: readonly Rule[] = [
  {
    does: 'Whom "I" have to give money is asked of those the shop owes, and not of those who owe it.',
    says: [
      'mujhe kisko paise dene hai',
      'मुझे किस किस को पैसे देने हैं',
      'મારે કોને પૈસા આપવાના છે',
      'kis supplier ka sabse zyada baki hai',
      'કોને રૂપિયા આપવાના છે',
      'કોને રૂપિયા ચૂકવવાના છે',
      'કોને પૈસા આપવાના છે',
      'વેપારીને કેટલા આપવાના છે',
      'વેપારીઓના કેટલા બાકી છે',
    ],
    // Three ways lead to "toPay". A balance or debtors key needs only "I" as the payer or a
    // supplier as the one owed, vaguer keys need a count as well, and the Gujarati wording needs
    // its exact "whom". A named party stops all three, as that asks about one account and not for
    // a list.
    instead: ({ said, names }, key) =>
      ((['debtors', 'balance'].includes(key) && (isMineToPay(said) || isSuppliersToPay(said))) ||
        (['ask', 'none', 'jobsOpen'].includes(key) && isHowMuchToSuppliers({ said, names })) ||
        (MONEY_TO_GIVE.includes(key) && isMoneyToGive(said) && isWhom(said))) &&
      mentionsIn(said, names, 'party').length === 0
        ? 'toPay'
        : null,
  },
  {
    does: 'Who has to give money owes it: it is no work that is to be handed over.',
    says: ['કોણે પૈસા આપવાના છે'],
    // The wording about money to give is the same as in the first rule; only the word for "who"
    // turns the answer round to "debtors".
    instead: ({ said, names }, key) =>
      MONEY_TO_GIVE.includes(key) &&
      isMoneyToGive(said) &&
      isWho(said) &&
      mentionsIn(said, names, 'party').length === 0
        ? 'debtors'
        : null,
  },
  {
    does: 'What was collected is money that came, and not what was sold.',
    says: ['is mahine kitna vasool hua', 'how much did I collect this month'],
    // Any name stops this, goods included, and so does a word without a meaning whose sound
    // belongs to a known group, since the sales of something may be meant.
    instead: ({ said, names }, key) =>
      ['sales', 'milkTaken'].includes(key) &&
      wasCollected(said) &&
      mentionsIn(said, names).length === 0 &&
      !said.words.some(({ sound, means }) => means.size === 0 && groupsOf(sound).size > 0)
        ? 'collection'
        : null,
  },
  {
    does: 'Which goods were sold most is not who took most of them.',
    says: ['february me kaun sa poha sabse zyada bika', 'कौन सा पोहा सबसे ज़्यादा बिका'],
    instead: ({ said }, key) =>
      ['topBuyer', 'bestCustomers'].includes(key) && wereSold(said) && !said.has('customer')
        ? 'bestItems'
        : null,
  },
  {
    does: 'The accounts of a day are its sales, where nobody is named whose they are.',
    says: ['aaj ka hisab', 'kal ka hisab', 'આજનો હિસાબ'],
    instead: ({ said, names }, key) =>
      ['ask', 'none', 'balance', 'debtors'].includes(key) &&
      isOfDay(said) &&
      // Nor a stranger: what the shop has sold is not what Ramesh owes.
      runsOf(said).length === 0 &&
      mentionsIn(said, names, 'party').length === 0
        ? 'sales'
        : null,
  },
]

/** "Kisko mujhe paise dene hai" asks who owes it. */
const isMineToPay = heard(
  '(mujhe|mujhko|hame|hamein|hamko|humko|mereko|mare|amare) (~ ){0,2}(kisko|kis ko|kinko|kise|kone).* (dene|dena|aapvana|aapva na)',
)
/**
 * "jobsDue" is here because words for handing over fit repaired work as well as money.
 */
const MONEY_TO_GIVE = ['debtors', 'balance', 'jobsDue', 'ask', 'none']
const isMoneyToGive = heard(
  '(paisa|paise|rupiya|rupaya|rakam|₹).* (aapvana|aapva na|devana|deva na|chukavana|chukava na)',
)
/** "Whom" and "who" sound the same in Gujarati, and are written apart. */
const isWhom = reads(/(?<!\p{L})કોને(?!\p{L}|\p{M})/u)
/**
 * The word is bounded by letter and mark classes, because \b in JavaScript does not see Gujarati
 * letters. Without the mark class, a longer word that goes on with a vowel sign would match too.
 */
const isWho = reads(/(?<!\p{L})કોણે(?!\p{L}|\p{M})/u)
/**
 * Money to be taken turns the question round, so these words keep a sentence about suppliers from
 * becoming "toPay".
 */
const isToTake = heard('lena|lene|levana|levanu|leva na|collect|owes|owe (me|us)')
const isSuppliersToPay = (said: Said): boolean =>
  said.has('supplier') && !said.has('customer') && !isToTake(said)
const isToGive = hears(
  'aapvana|aapva na|aapvanu|aapva nu|devana|deva na|chukavana|chukava na|baki|baaki',
  'kaam|kam|job|jobs|repair',
)
/**
 * The keys this serves say nothing of money, so the words must: a supplier, a count and something
 * to give or still due. Goods or an order would make it a question of stock or delivery.
 */
const isHowMuchToSuppliers = ({ said, names }: Pick<Asked, 'said' | 'names'>): boolean =>
  isSuppliersToPay(said) &&
  COUNTS(said) &&
  isToGive(said) &&
  !said.has('item', 'order') &&
  mentionsIn(said, names, 'goods').length === 0 &&
  // Nor a stranger: "vepari Ramesh ne".
  partyOf(said, names).part !== 'to'
const wasCollected = heard('vasool|vasul|vasooli|vasuli|collect|collected')
/**
 * With "kisko" or "who" the buyer is asked for, and the key stays with the customers.
 */
const wereSold = hears(
  'biki|bika|bike|vechai|vechayi|vechayu|vechayo|vechaya|sold',
  'kisko|kisne|kone|who|whom',
)
/**
 * At most one small word may stand between the day and "hisab": "aaj ka hisab" fits, "aaj Gita ka
 * hisab" does not.
 */
const isOfDay = heard(
  '(aaj|aaje|today|todays|kal|kale|gaikal|gaikale|yesterday|yesterdays) ((ka|ki|ke|no|nu|na|ni|s) )?(hisab|hisaab)',
)
