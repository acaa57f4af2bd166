/*
 * Sends questions that belong to one kind of trade, such as visits, rooms, milk or fees, to the
 * key that answers them. A rule first looks at the key that was weighed highest, then at the
 * words, and many also ask whether the shop has the screen they would lead to. Null leaves the
 * reading as it is. The matchers below the list are constants, which works because the rules read
 * them when they run and not while the list is built. Fees have a function of their own, since
 * they can end in three different keys.
 */
import { lots } from '../../storage/lots'
import type { Asked } from '../Asked'
import { isNightOver } from '../figures/periods'
import { colleagueIn } from '../figures/team'
import { WORKS } from '../prepare/works'
import { monthIn } from '../read/days'
import { asksForFarmers } from '../read/farmers'
import { heard } from '../read/heard'
import { saysMilk } from '../read/kindsOfLoads'
import { mentionsIn } from '../read/mentions'
import { asksNewMembers, saysFees } from '../read/newMembers'
import { partyOf, theParty } from '../read/party'
import { payersOf } from '../read/students'
import { isOffered, screensIn } from '../weigh/offered'
import type { Said } from '../words/said'
import { wordSet } from '../words/sound'
import type { Rule } from './Rule'
import { COUNTS, hasCome, hears, NOT, saysLoan } from './said'

/** What only some trades are asked: visits, rooms, members, milk, patients. */
export const DESKS_ASKED: readonly Rule[] = [
  {
    does: 'Who drives to customers asks for the visits that are due, and for contracts that end.',
    says: ["today's visits", 'which visits are due on 15 march', 'which AMC expires this month'],
    askedIn: ['services', 'amc'],
    // Works, keys that start with "jobs" and prices keep their reading, and so does a sentence
    // that mentions a party. "which visits are due on 15 march" becomes jobsDue, "which AMC
    // expires this month" becomes way:amc.
    instead: ({ shop, said, names }, key) =>
      !WORKS.has(key) &&
      !key.startsWith('jobs') &&
      key !== 'price' &&
      isOffered('way:amc', screensIn(shop)) &&
      mentionsIn(said, names, 'party').length === 0
        ? visitOrContract(said)
        : null,
  },
  {
    does: 'Who is coming to a hotel is not who leaves it.',
    says: [
      'who is coming today',
      'who checks in today',
      'કાલે કોણ આવવાનું છે',
      'kal kaun aane wala hai',
    ],
    askedIn: ['restaurant', 'rooms'],
    // The keys of rooms are about guests already. "ask" and "none" say nothing yet, so there the
    // sentence must also contain a word for who or for guests.
    instead: (asked, key) =>
      (OF_ROOMS.includes(key) || (['ask', 'none'].includes(key) && saysWho(asked.said))) &&
      isOffered('guestsArriving', screensIn(asked.shop)) &&
      areComing(asked)
        ? 'guestsArriving'
        : null,
  },
  {
    does: 'Free rooms are free today, and not once somebody leaves.',
    says: ['free rooms today'],
    askedIn: ['restaurant', 'rooms'],
    instead: ({ said }, key) =>
      key === 'guestsLeaving' && saysFreeRooms(said) ? 'freeRooms' : null,
  },
  {
    does: 'How many new members there are is no sum of money.',
    says: [
      'इस महीने कितने नए मेंबर जुड़े',
      'આ મહિને કેટલા નવા મેમ્બર જોડાયા',
      'how many new students joined this month',
      'is mahine kitne naye connection hue',
    ],
    askedIn: ['services', 'gym'],
    instead: ({ shop, said }, key) =>
      !WORKS.has(key) && asksNewMembers(said) && isOffered('members', screensIn(shop))
        ? 'members'
        : null,
  },
  {
    does: 'Milk that came is no money.',
    says: ['how much milk came today', 'aaj kitna doodh aaya', 'subah kitna doodh aaya'],
    askedIn: ['mandi', 'dairy'],
    // "collection" is replaced as soon as milk is named, while the vaguer keys also need a word
    // that something came. An amount, a payment or a party in the sentence keeps it a question of
    // money.
    instead: ({ shop, said, names }, key) =>
      (key === 'collection' || (['ask', 'none', 'sales'].includes(key) && hasCome(said))) &&
      saysMilk(said) &&
      !said.has('amount') &&
      !saysPayment(said) &&
      isOffered('way:dairy', screensIn(shop)) &&
      mentionsIn(said, names, 'party').length === 0
        ? 'arrivals'
        : null,
  },
  {
    does: 'What was lent on goods in the cold store stands with them.',
    says: ['how much loan does Gita have', 'गीता का लोन कितना है'],
    askedIn: ['mandi', 'warehouse'],
    // The same words ask for the plain balance when the party has no lot in store, so the lots are
    // looked up before the reading is changed.
    instead: (asked, key) =>
      key === 'balance' && saysLoan(asked.said) && hasLot(asked) ? 'stored' : null,
  },
  {
    does: 'On whom my money is open asks who owes it.',
    says: ['मेरे पैसे किस पर बाकी हैं?'],
    askedIn: ['kirana', 'general'],
    instead: ({ said }, key) =>
      ['ask', 'none'].includes(key) && isOpenWithWhom(said) ? 'debtors' : null,
  },
  {
    does: 'What farmers get is told by their pattis, and a farmer is nobody called Kishan.',
    says: ['which pattis are not paid yet', 'किसान को कितना देना है', 'કઈ પટ્ટી ચૂકવવાની બાકી છે?'],
    askedIn: ['mandi', 'general'],
    // Works stay works, and a shop without the screen of pattis keeps its reading, however plainly
    // farmers are asked for.
    instead: (asked, key) =>
      !WORKS.has(key) && isOffered('pattisDue', screensIn(asked.shop)) && asksForFarmers(asked)
        ? 'pattisDue'
        : null,
  },
  {
    does: 'What comes back to a tent house is not what goes out.',
    says: [
      'whose goods come back tomorrow?',
      'કાલે કોનો સામાન પાછો આવશે',
      'कल किसका सामान वापस आएगा',
    ],
    askedIn: ['services', 'rental'],
    // "rentalsGoing" is listed because it is the opposite direction: a sentence that says "back"
    // is taken from it, one without that word stays.
    instead: ({ shop, said }, key) =>
      ['rentalsGoing', 'ask', 'none'].includes(key) &&
      isOffered('rentalsBack', screensIn(shop)) &&
      areComingBack(said)
        ? 'rentalsBack'
        : null,
  },
  {
    does: 'How many have come is no list of those who will.',
    says: ['How many patients came today?', 'आज कितने मरीज़ आए?'],
    askedIn: ['clinic', 'dental'],
    // Both a counting word and a word for having come are needed. "How many patients came today?"
    // has both and becomes visits; a question of who will come keeps the appointments.
    instead: ({ said }, key) =>
      key === 'appointments' && COUNTS(said) && areHere(said) ? 'visits' : null,
  },
  {
    does: 'What patients have not paid is money, and nobody who is to come.',
    says: [
      'how much do patients owe',
      'which patients have not paid',
      'kis patient ka paisa baki hai',
      'patients ka kitna baki hai',
    ],
    askedIn: ['clinic', 'physio'],
    instead: ({ said }, key) => (key === 'appointments' && isMoneyOwed(said) ? 'debtors' : null),
  },
  {
    does: 'Whose vaccine is due asks for a visit, and for no money.',
    says: ['કોની રસી બાકી છે?'],
    askedIn: ['clinic', 'vet'],
    // screensIn gives a test that takes a key. It is called directly here, while the other rules
    // pass it to isOffered.
    instead: ({ shop, said }, key) =>
      ['ask', 'none', 'debtors'].includes(key) && saysVaccine(said) && screensIn(shop)('vet')
        ? 'appointments'
        : null,
  },
  {
    does: 'Fees are money that is owed or came, and no plans that end.',
    says: [
      'whose fees are due',
      'fees due',
      'kitne member ne fees nahi di',
      'आज कितनी फीस आई',
      'aaj kisne fees di',
    ],
    askedIn: ['services', 'gym'],
    // feesAsked gives null when no fees are named or the question is unclear, and then the reading
    // stays.
    instead: (asked, key) =>
      !WORKS.has(key) && isOffered('members', screensIn(asked.shop)) ? feesAsked(asked) : null,
  },
  {
    does: 'Money that came is no milk that goes out tomorrow.',
    says: ['kal kitne paise aaye', 'kal kitna cash aaya', 'कल कितना कैश आया'],
    askedIn: ['kirana', 'general', 'delivery'],
    // Money has to be named in so many words: "kal kitna cash aaya" has cash and a word for
    // coming, so it becomes collection. Where goods are mentioned too, the question may be about
    // them and is left alone.
    instead: ({ shop, said, names }, key) =>
      ['milkToCarry', 'ask', 'none'].includes(key) &&
      hasCome(said) &&
      (['cash', 'upi', 'bank', 'amount'] as const).some((money) => said.has(money)) &&
      isOffered('milkToCarry', screensIn(shop)) &&
      mentionsIn(said, names, 'goods').length === 0
        ? 'collection'
        : null,
  },
  {
    does: 'Who asks for cash is told what came in cash, and what in other ways.',
    says: ['aaj kitna cash aaya', 'cash sales today', 'આજે રોકડ વેચાણ કેટલું થયું'],
    // This holds in any shop. A mention of goods or of a party, or the name of a colleague,
    // narrows the question to less than the whole day's takings, so it is left alone.
    instead: (asked, key) =>
      ['collection', 'sales'].includes(key) &&
      asked.said.has('cash') &&
      mentionsIn(asked.said, asked.names).length === 0 &&
      !colleagueIn(asked)
        ? 'salesByMode'
        : null,
  },
  {
    does: 'A lab counts the samples that came, and not what was sold.',
    says: ['आज कितने सैंपल आए', 'aaj kitne sample aaye'],
    askedIn: ['clinic', 'lab'],
    instead: ({ shop, said }, key) =>
      ['sales', 'visits', 'collection', 'ask', 'none'].includes(key) &&
      COUNTS(said) &&
      saysSample(said) &&
      isOffered('samples', screensIn(shop))
        ? 'samples'
        : null,
  },
]

const saysVisit = heard('visit|visits|vizit|vijhit|vijit')
const saysContract = heard('amc|amcs|eemsi|emsi|contract|contracts|kontrakt|kontrekt')
/**
 * Visits are tested first, so a sentence that names both a contract and a visit asks for the jobs
 * that are due.
 */
const visitOrContract = (said: Said): string | null =>
  saysVisit(said) ? 'jobsDue' : saysContract(said) ? 'way:amc' : null
const OF_ROOMS = ['guests', 'guestsLeaving', 'freeRooms']
const saysFreeRooms = heard('free rooms|rooms are free')
const saysWho = heard('who|kaun|kon|guest|guests|mehman|mehmaan|maheman')
const isArrival =
  heard(`(check|checks|checking) in|coming|come|comes|arrive|arrives|arriving|arrival|arrivals|
  aane|aayega|aayegi|aayenge|aa (raha|rahe|rahi)|aave|aavse|aavshe|aavva (nu|na|ni|no)|aavvanu|aavvana`)
/** "2 guests coming tonight, any room free?" wants a room, and "kal kaun aane wala tha" is over. */
const areComing = ({ said, names }: Asked): boolean =>
  isArrival(said) && !said.has('free') && !isNightOver(said) && mentionsIn(said, names).length === 0
const saysPayment = heard('payment|bhugtan')
/**
 * Without a party there is no id, and the lots are not searched at all. One lot is enough, so only
 * the first is fetched.
 */
const hasLot = (asked: Asked): boolean => {
  const depositorContactId = theParty(partyOf(asked.said, asked.names))?.id
  return depositorContactId !== undefined && lots(asked.shop).first({ depositorContactId }) !== null
}
const isOpenWithWhom = heard(
  '(paise|paisa|udhaar|udhar) (kis|kis kis|kiske|kin|kinke) (par|pe|pas|paas).* (baki|baaki)',
)
/**
 * The second pattern switches the match off: a denial, a deposit or an advance means that no goods
 * are on their way back.
 */
const isOnItsWayBack = hears('F|come|comes|coming|aane|aavvana|aavva na', `${NOT}|deposit|advance`)
/**
 * "back" has to be said, and an amount must not be, or money that comes back would pass for rented
 * goods.
 */
const areComingBack = (said: Said): boolean =>
  said.has('back') && !said.has('amount') && isOnItsWayBack(said)
const areHere = heard('came|aaye|aae|aayi|aavya')
const saysVaccine = heard('vaccine|vaccines|vaccination|rasi|rasikaran|tika|teeka')
/**
 * Words such as "kab", "when" or "date" switch this off, as they ask for a day and not for who
 * still owes.
 */
const areOpen = hears(
  `due|dues|baki|baaki|pending|owe|owes|unpaid|not paid|${NOT} G`,
  'kab|kyare|when|date|kitne din',
)
/** "Kitne patient baki hai" asks who is still to come, and so does "appointment kitna baki hai". */
const isMoneyOwed = hears(
  'owe|owes|dues|udhar|udhaar|unpaid|not paid|(paisa|paise) (~ ){0,2}(baki|baaki)|kitna (baki|baaki)',
  '(appointment|appointments|booking|bookings|visit|visits) (~ ){0,2}(baki|baaki)',
)
const howMuchCame = heard(
  '(kitna|kitni|kitne|ketla|ketli|much).* (C|came|received)|(kisne|kis ne|kone|who).* (G|paid)',
)
/**
 * Words for students as a group. A name that ends in one of them is read as all of them and not as
 * one person.
 */
const STUDENTS = wordSet(`student students vidyarthi vidyarthio vidyarthiyo chhatra chhatro chhatron
  bachcha bachche bachcho bachchon balak balako balko parents batch class`)
/**
 * Tells whose fees are asked for, and whether they are open or came in. "fees due" names nobody
 * and gives debtors; with one person named it gives balance.
 */
function feesAsked(asked: Asked): 'collection' | 'balance' | 'debtors' | null {
  const { said, names } = asked
  if (!saysFees(said)) return null
  const { found, spoken, place } = partyOf(said, names)
  // `end` is the place after the last word, hence the minus one. Without a place there is no last
  // word, and a spoken name then counts as one person.
  const last = place && said.words[place.end - 1]
  // "Kin bachchon ki fees", "december ki fees"
  const isOfAll = last && (STUDENTS.has(last.sound) || monthIn(last) !== undefined)
  // A stranger, too: nobody is told that Rohan owes nothing.
  const isOfOne = found.length > 0 || (spoken !== null && !isOfAll) || payersOf(asked).length > 0
  // Open fees are tested before fees that came, because "kitne member ne fees nahi di" also
  // contains a word for giving.
  if (areOpen(said)) return isOfOne ? 'balance' : 'debtors'
  // Fees that came are answered for everybody at once, so a named payer gives null here, and so
  // does a question about new members.
  return howMuchCame(said) && !isOfOne && !asksNewMembers(said) ? 'collection' : null
}
const saysSample = heard('sample|samples|saimpal|sempal')
