/**
 * Keeps a table of sentences with the card each must lead to, and a switch that turns one entry
 * off for a while. Code that reads sentences calls knows with the name of an entry at the point
 * where its condition applies, and goes on without that condition when the answer is false. The
 * answer is true unless without is running for that very name, so in ordinary use the whole table
 * holds. The sentences and cards are not read here: the test asks the one and compares the answer
 * with the other.
 */
interface KnownRule {
  /** What was said, and before it what stands on the open card, parted by " >> ". */
  says: string
  /** What then stands on the card; behind a question mark on those that are only offered. */
  card: string
  /** Where only such a shop is told that. */
  trade?: 'restaurant'
}

/**
 * What keeps money right where a sentence is read. Each rule asks here whether it holds, so that its test can take it out:
 * then its sentence has another card.
 */
export const KNOWN = {
  '"2350 gaye" left the shop': {
    says: 'Balaji Hardware ke 2350 gaye',
    card: 'pay_supplier Balaji Hardware 2350',
  },
  '"650 dekar gadi le gaye" gave it, and went': {
    says: 'Balaji Hardware 650 dekar gaya',
    card: 'payment Balaji Hardware 650',
  },
  '"ke liye" is "for"': {
    says: 'Gita ke liye 2 lock',
    card: '? sale Gita Stores 2 Lock or job_new Gita Stores',
  },
  'goods that were filled in were bought': {
    says: 'maal bhara 900 ka Balaji Hardware se',
    card: 'purchase Balaji Hardware 1 … at 900',
  },
  '"will pay" is not done': {
    says: 'Gita took 2 lock, will pay 500',
    card: 'sale Gita Stores 2 Lock at 250',
  },
  '"UPI kiya" gives': {
    says: 'Balaji Hardware ne 500 upi kiya',
    card: 'payment Balaji Hardware 500',
  },
  'a lehenga is no promise': {
    says: 'Gita ne lehenga ke 500 diye',
    card: 'payment Gita Stores 500',
  },
  'the price that was agreed counts, and not the usual one': {
    says: 'Gita ko lock 250 ka 240 me diya',
    card: 'sale Gita Stores 1 Lock at 240',
  },
  'what is left was not paid': {
    says: 'Gita ne 500 diye, baki 1800',
    card: 'payment Gita Stores 500',
  },
  'of a sum out of another the part was paid': {
    says: 'Gita paid 500 out of 1200',
    card: 'payment Gita Stores 500',
  },
  'the number of a shop or a flat is no sum': {
    says: 'Gita flat 302 paid 200',
    card: '? payment Gita Stores 200',
  },
  'the sum beside "diye" was paid': {
    says: 'Gita bill 450 ka tha, 400 de gayi',
    card: '? payment Gita Stores 400',
  },
  'sums paid in two ways are one': {
    says: 'Gita ne 500 cash 300 upi diye',
    card: 'payment Gita Stores 800',
  },
  'what was taken behind several goods is for all': {
    says: 'shave aur haircut, 200 liye',
    card: 'sale 1 Shave at 57, 1 Haircut at 143',
  },
  'who pays a part has not got it for that': {
    says: 'Gita 2 kilo chawal le gayi 65 diya',
    card: '? sale Gita Stores 2 Chawal',
  },
  'of what is paid and leaves a rest the rest is owed': {
    says: 'Gita 3 lock 400 cash baki udhaar',
    card: 'sale Gita Stores 3 Lock',
  },
  'a rate that was told is none of the next goods': {
    says: 'Gita ko 2 lock 240 ke bhav 2 saree 880 ke bhav',
    card: 'sale Gita Stores 2 Lock at 240, 2 Saree at 880',
  },
  'what is said right before other goods is no price of those in front': {
    says: 'Gita 5 mask, 40 page painting',
    card: '? sale Gita Stores 5 Mask, 1 Painting',
  },
  '"bill 2100" is what goods come to': {
    says: 'Gita 2 lock ka bill 480',
    card: 'sale Gita Stores 2 Lock at 240',
  },
  '"60 per dozen" is five for one': {
    says: 'Gita 24 kela 60 per dozen',
    card: 'sale Gita Stores 24 Kela at 5',
  },
  'the price of each stands beside "ek"': {
    says: 'Gita ko 3 lock ek ka 240',
    card: 'sale Gita Stores 3 Lock at 240',
  },
  'a number of hours, days or a bill counts no goods': {
    says: 'Gita lock 5 baje le gayi',
    card: '? sale Gita Stores 1 Lock',
  },
  'as many as one costs were not sold': {
    says: 'Gita haircut 200',
    card: 'sale Gita Stores 1 Haircut at 200',
  },
  'work on the same things is counted once': {
    says: 'Irfan 100 sq ft painting aur shave',
    card: '? sale Irfan Khan 100 Painting, 100 Shave',
  },
  'one price behind several goods is shared out': {
    says: 'Gita chawal aur haldi 350',
    card: 'sale Gita Stores 1 Chawal at 55, 1 Haldi at 295',
  },
  'prices at the end stand in the order of the goods': {
    says: 'Gita 10 kilo chawal, 5 kilo haldi, 58 aur 310 ke bhav',
    card: 'sale Gita Stores 10 Chawal at 58, 5 Haldi at 310',
  },
  'nobody who said one means six hundred': {
    says: 'Gita 1 kilo chawal >> nahi 58',
    card: 'sale Gita Stores 1 Chawal at 58',
  },
  'money that came brings no goods': {
    says: '2 lock aur 3 kela, 515 cash mila',
    card: 'sale 2 Lock, 3 Kela',
  },
  'another price is that of the goods it was told for': {
    says: 'Gita 2 lock 240, 3 kela 4 >> kela 5 ka',
    card: 'sale Gita Stores 2 Lock at 240, 3 Kela at 5',
  },
  'kilos take the place of kilos': {
    says: 'Gita 2 kilo chawal 3 lock >> 4 kilo',
    card: 'sale Gita Stores 4 Chawal, 3 Lock',
  },
  'a sum for somebody else is other work': {
    says: 'Gita 2 lock >> 500 Irfan ko',
    card: '? payment Irfan Khan 500',
  },
  'a pause parts a price from the next goods': {
    says: 'Gita 5 kilo chawal 55, kela',
    card: 'sale Gita Stores 5 Chawal at 55, 1 Kela',
  },
  'what was paid in cash counts no goods': {
    says: 'Gita lock 600 cash',
    card: 'sale Gita Stores 1 Lock at 600',
  },
  'a price like that of the last is its own': {
    says: 'Gita shave aur haircut 220',
    card: 'sale Gita Stores 1 Shave, 1 Haircut at 220',
  },
  '"sold" is written of whoever bought, too': {
    says: 'Balaji Hardware sold 2 lock',
    card: '? purchase Balaji Hardware 2 Lock or sale Balaji Hardware 2 Lock',
  },
  'whoever delivers is owed the bill': {
    says: 'Balaji Hardware delivered bill 5000',
    card: 'purchase Balaji Hardware 1 … at 5000',
  },
  'an advance is money': {
    says: 'Balaji Hardware ko advance diya 500',
    card: 'pay_supplier Balaji Hardware 500',
  },
  'an advance on goods is not their price': {
    says: 'Gita 20 kilo chawal advance 900',
    card: '? sale Gita Stores 20 Chawal at 45',
  },
  'what is paid on goods that are owed is no price': {
    says: 'Gita 10 kilo chawal udhaar 700 diya',
    card: '? sale Gita Stores 10 Chawal',
  },
  'what is bought is goods, and not what the shop does with them': {
    says: 'Metro Traders se 10 hair colour aaye',
    card: 'purchase Metro Traders 10 Hair colour tube',
  },
  '"stock se" is out of it': { says: 'stock se 5 kela nikala', card: 'stock' },
  'a number in a name counts nothing else': {
    says: 'Gita 40 copy 200 page wali 55 me',
    card: 'sale Gita Stores 40 Notebook 200 pages at 55',
  },
  'goods that went back are goods': {
    says: 'Irfan Khan ka lock wapas liya, garam hota hai',
    card: 'credit_note Irfan Khan 1 …',
  },
  'what is laid on goods is their price': {
    says: 'Gita ko 100 lock ka quotation >> 240 lagao',
    card: 'quotation Gita Stores 100 Lock at 240',
  },
  'a sum of goods counts none of them': {
    says: 'Balaji Hardware se 12000 ka maal aaya',
    card: 'purchase Balaji Hardware 1 … at 12000',
  },
  'money for goods that were named is no sale': {
    says: 'Balaji Hardware ko chawal ke 5200 diye',
    card: 'pay_supplier Balaji Hardware 5200',
  },
  'a sum for all is divided by how many they are': {
    says: 'Metro se 10 kilo haldi aayi 3000 ki',
    card: 'purchase Metro Traders 10 Haldi at 300',
  },
  'a rate for each quintal is no price of all': {
    says: 'Gita ko 3 quintal chawal 5800',
    card: 'sale Gita Stores 300 Chawal at 58',
  },
  'prices that come to the total stay as they were said': {
    says: 'Gita shave 90 haircut 210 total 300',
    card: 'sale Gita Stores 1 Shave at 90, 1 Haircut at 210',
  },
  'a table has one number': {
    says: '2 no table ek lock teen kela',
    card: 'table_order 1 Lock, 3 Kela',
    trade: 'restaurant',
  },
  'work that is called like a unit is none': {
    says: 'Gita haircut 100 injection 50',
    card: 'sale Gita Stores 1 Haircut at 100, 1 Injection at 50',
  },
  'sums at the end are those of their lines': {
    says: 'Gita 3 kilo chawal 1 kilo haldi 180 + 320',
    card: 'sale Gita Stores 3 Chawal at 60, 1 Haldi at 320',
  },
  'Gujarati says "ne" of whoever gets': {
    says: 'Balaji Hardware ne 5000 aapya',
    card: 'pay_supplier Balaji Hardware 5000',
  },
  'a number on no line is asked about': {
    says: 'Gita ko 2 kilo chawal di, 50 jama',
    card: '? sale Gita Stores 2 Chawal',
  },
  'what was denied is asked about': {
    says: 'Gita ko chawal do aur haldi char',
    card: '? sale Gita Stores 1 Chawal, 4 Haldi',
  },
  'of two things with "or" none is billed': {
    says: 'Gita ko 2 lock ya 3 kela',
    card: '? sale Gita Stores 2 Lock, 3 Kela',
  },
  'an old price is not the new one': { says: 'chawal 60 ki jagah 65 karo', card: 'edit_item 65' },
  'goods worth a sum are as many as that buys': {
    says: 'Gita ko 120 rupaye ka chawal diya',
    card: 'sale Gita Stores 2 Chawal',
  },
  'what goods cost is no part of their name': {
    says: 'Gita ko 10 mask 50 ke',
    card: 'sale Gita Stores 10 Mask at 5',
  },
  'the day of a month counts no goods': {
    says: 'Gita lock 12 december ko le gayi',
    card: 'sale Gita Stores 1 Lock',
  },
  'a wedding is no saree': {
    says: 'Gita ko 2 lock diye, shaadi hai',
    card: 'sale Gita Stores 2 Lock',
  },
  'an estimate for each is one for all': {
    says: 'Gita 3 mixer kharab, 400 ka ek',
    card: 'job_new Gita Stores 1200',
  },
  'nobody buys a part of a piece': {
    says: 'Gita ko 240 ka lock diya',
    card: 'sale Gita Stores 1 Lock at 240',
  },
  'a part of a name is nobody else': { says: 'Gita Medical ne 200 diye', card: 'payment 200' },
  'goods that the shop lacks have a line, too': {
    says: 'Gita ko 2 kilo chawal 77 wagera',
    card: 'sale Gita Stores 2 Chawal, 77 …',
  },
  'what was left out is not billed': {
    says: 'Gita ko 2 lock diye, haldi nahi',
    card: 'sale Gita Stores 2 Lock',
  },
  'goods that the shop lacks are no money': {
    says: 'Balaji Hardware ne 10 gamla diye',
    card: 'purchase Balaji Hardware 10 …',
  },
  'what came back is not sold': {
    says: 'Balaji Hardware 650 dekar lock le gaya',
    card: '? purchase Balaji Hardware 650 Lock',
  },
  'what may have been is on no card': {
    says: 'shayad Gita ne 500 diye',
    card: '? payment Gita Stores 500',
  },
  'what was said of one thing is no price of the next': {
    says: 'Gita ko lock 240 ke, 10 kela',
    card: 'sale Gita Stores 1 Lock at 240, 10 Kela',
  },
  'a word that says nothing of such work is asked about': {
    says: 'Gita ko 2 lock discount',
    card: '? sale Gita Stores 2 Lock',
  },
  'goods on no line are asked about': {
    says: 'bought lock worth 3300 from Balaji Hardware',
    card: '? purchase Balaji Hardware 1 … at 3300',
  },
  'as many as rupees are no goods': {
    says: 'Gita took lock and kela, 500 for both',
    card: '? sale Gita Stores 1 Lock, 500 Kela',
  },
  'what is taken off is no price': {
    says: 'Gita lock aur haircut 100 kam',
    card: 'sale Gita Stores 1 Lock at 194, 1 Haircut at 156',
  },
  '"chhe" before goods may be six': {
    says: 'Gita chhe kela lai gayi',
    card: '? sale Gita Stores 1 Kela',
  },
  '"aa gaye" came': {
    says: 'Balaji Hardware ke 2000 aa gaye',
    card: 'payment Balaji Hardware 2000',
  },
  'the verb behind the sum tells who gave it': {
    says: 'Balaji Hardware ko 500 diye, bill mila',
    card: 'pay_supplier Balaji Hardware 500',
  },
  'the price tells which of several it is': {
    says: 'Gita 2 poha 32 wala',
    card: 'sale Gita Stores 2 Poha 500 g at 32',
  },
  'the size of a packet tells which it is': {
    says: 'Gita ko 500 gram poha',
    card: 'sale Gita Stores 1 Poha 500 g',
  },
  'a second sum is not what the first was for': {
    says: '1200 light bill aur 300 pani ka diya',
    card: '? expense 1200',
  },
  'a surname of others is no part of this name': {
    says: 'Gita Khan 2 kilo chawal',
    card: 'sale 2 Chawal',
  },
  'what the next table has is another order': {
    says: 'table 2 pe 3 kela, table 3 pe 2 lock',
    card: '? table_order 3 Kela, 2 Lock',
    trade: 'restaurant',
  },
  'a number is no job of somebody else': {
    says: 'Gita ka job 2 ready',
    card: 'job_status Gita Stores Job 3',
  },
  'so many of something are no new item': {
    says: 'Shabnam 3 lock 750 naya',
    card: '? sale 3 Lock at 250 or purchase 3 Lock at 250',
  },
  'what was spent is no new item': { says: 'diesel 60 litre 5400 add', card: '? expense 5400' },
  'work for somebody is no new work': {
    says: 'Nidhi haircut 300 add karo',
    card: '? item or edit_item 300',
  },
} as const satisfies Record<string, KnownRule>

/**
 * The table is checked with satisfies and not annotated, so its keys stay literal and this is a
 * union of the exact names. Typed as a plain Record<string, KnownRule>, it would give string here,
 * and a misspelt name in knows would compile and then hold for good, even while the test takes the
 * real rule out. A name is therefore changed in the table and at its knows calls together; the
 * compiler points to calls that were missed. What a rule does is decided at those calls, so a new
 * entry alone changes no reading.
 */
export type Known = keyof typeof KNOWN

/**
 * One set for the whole module, empty except while without runs, and shared by all who import it.
 * It holds the rules that are out and not those in force, so a rule just added to the table holds
 * from the start. Whatever is worked out during such a run and remembered beyond it would still
 * lack the rule afterwards.
 */
const takenOut = new Set<Known>()

/**
 * Has to be asked while a sentence is read, since a value taken once at import would not notice
 * without. "3 quintal chawal 5800" shows what hangs on one answer: with a usual price of 60,
 * priceOf weighs 5800 / 300 = 19.33 against 5800 / 100 = 58 and takes 58 as the nearer. With 'a
 * rate for each quintal is no price of all' taken out, the 100 is not among the counts, and 19.33
 * is left.
 */
export const knows = (rule: Known): boolean => !takenOut.has(rule)

/** Asks without one of them. */
export function without<Answer>(rule: Known, ask: () => Answer): Answer {
  // Has to come before ask is called, as the rule is looked up while the sentence is read. The
  // other rules stay in force, so a changed card is due to this one alone. For "Gita ko 240 ka
  // lock diya", boughtFor gets 240 × 1000 / 250 = 960 thousandths of a lock. With 'nobody buys a
  // part of a piece' this becomes one lock at 240, since 240 and 250 are less than a factor of 1.5
  // apart; without it the line keeps 0.96.
  takenOut.add(rule)
  try {
    // The work of ask has to be finished when it returns. A promise would be handed on as it is
    // and the rule put back at once, so whatever ran after its first await would have the rule
    // again. The test keeps to this: filling the shops is awaited beforehand, and asking them is
    // synchronous.
    return ask()
  } finally {
    // Runs also when ask throws, and the error still reaches the caller. Otherwise one failing
    // sentence would leave its rule out for all that are read after it in the same process. The
    // set does not count how often a rule was taken out: where one call stands inside another for
    // the same rule, the inner one puts it back, and the rest of the outer one runs with it. Calls
    // for different rules can be nested, and then both are out.
    takenOut.delete(rule)
  }
}
