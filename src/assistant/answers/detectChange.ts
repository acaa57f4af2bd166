/*
 * Turns a free message into a setting to offer, a topic to refuse, or null when it is no wish for
 * a change. Early exits drop work to record, money, how-to questions and plain complaints; what is
 * left is tried against one setting after another, and the first that fits returns. The order
 * therefore carries meaning: narrow wishes such as MRP on a bill come before wide ones such as the
 * look of a bill, and refusals come last. The word sets come from changeWords, and the tables here
 * turn words into typed values.
 */
import type { GuideChange } from '../rules/guideReply'
import {
  ACCESS,
  ALERT,
  BILL,
  COLOUR,
  DAILY,
  DARK,
  GRANT,
  IN_APP,
  LANGUAGE,
  LIGHT,
  LIKE,
  LOOK,
  MRP,
  NIGHT,
  OF_NIGHT,
  OFF,
  ON,
  ONE_MORE,
  OWNER,
  REVIEW,
  SALESPERSON,
  STAFF,
  SYSTEM,
  THEME,
  THIS,
  WANT,
  WEEKLY,
  WISH,
} from './changeWords'
import { readQuestion } from './readQuestion'
import { isInvoiceNumber, recordWork } from './recordWork'
import { CHANGE_VERB, HOW } from './workWords'
import { bag, finder, rawWords } from './words'

/**
 * An ordered list of pairs instead of an object, because the position of a row decides between two
 * matches. Key keeps the literal names, so first returns a checked value and not a bare string.
 */
type Table<Key extends string> = readonly (readonly [Key, ReadonlySet<string>])[]

/** Of two that fit the earlier one counts, in each table here. */
const LANGUAGES: Table<'en' | 'hi' | 'gu'> = [
  ['en', bag('english angrezi अंग्रेजी अंग्रेज़ी અંગ્રેજી')],
  ['hi', bag('hindi हिंदी हिन्दी હિન્દી')],
  ['gu', bag('gujarati gujrati गुजराती ગુજરાતી')],
]

/**
 * INVOICE has no row, as it is the fallback once nothing here fits. "Order receipt" gives RECEIPT,
 * whose row stands before SALES_ORDER.
 */
const DOCUMENTS: Table<NonNullable<GuideChange['document']>> = [
  ['ESTIMATE', bag('quotation estimate quote proforma कोटेशन अनुमान કોટેશન')],
  ['CREDIT_NOTE', bag('credit return returns क्रेडिट रिटर्न ક્રેડિટ રિટર્ન')],
  ['DELIVERY_CHALLAN', bag('challan chalan चालान ચલણ')],
  ['RECEIPT', bag('receipt rasid raseed रसीद રસીદ')],
  ['SALES_ORDER', bag('order orders ऑर्डर ઓર્ડર')],
]

export type RefusedTopic =
  | 'tax'
  | 'numbering'
  | 'money'
  | 'people'
  | 'delete'
  | 'consent'
  | 'integration'
  | 'identity'

/** What the guide leaves to the person. */
const REFUSED: Table<RefusedTopic> = [
  [
    'tax',
    bag(`gst gstin hsn sac tax taxes cess igst cgst sgst tds tcs gstr रेट जीएसटी टैक्स
      ટેક્સ જીએસટી`),
  ],
  ['numbering', bag('numbering prefix series sequence नंबरिंग प्रीफिक्स નંબરિંગ પ્રીફિક્સ')],
  [
    'money',
    bag(`price prices rate rates amount balance discount payment payments paid stock quantity qty inventory
      ledger credit limit due dues opening भाव दाम कीमत पेमेंट स्टॉक ભાવ કિંમત પેમેન્ટ સ્ટોક`),
  ],
  [
    'people',
    bag(`party parties customer customers supplier suppliers vendor team role roles permission permissions
      password pin user users access ग्राहक सप्लायर पासवर्ड ગ્રાહક સપ્લાયર પાસવર્ડ`),
  ],
  ['delete', bag('delete erase wipe deactivate डिलीट मिटाओ ડિલીટ કાઢી')],
  ['consent', bag('consent privacy सहमति गोपनीयता સંમતિ')],
  ['integration', bag('integration integrations razorpay cashfree api einvoice')],
  ['identity', bag('gstin pan legal address पता સરનામું')],
]

/**
 * With null from detectChange there are three outcomes, and a caller must tell a refusal from "no
 * change asked". In a refusal, find carries the words of the message, or a fixed phrase for
 * invoice numbers.
 */
export type DetectedChange =
  | { readonly kind: 'offer'; readonly change: GuideChange }
  | { readonly kind: 'refuse'; readonly topic: RefusedTopic; readonly find: string }

/**
 * Fills whatever is not said with null, so a change has all four keys. The spread comes last;
 * placed earlier, the nulls would overwrite what was said.
 */
const offer = (
  setting: GuideChange['setting'],
  said: Partial<GuideChange> = {},
): DetectedChange => ({
  kind: 'offer',
  change: { setting, document: null, option: null, value: null, ...said },
})

/** What is said beside the colour of the application itself: "change the colour of the app". */
const MOST_OF_COLOUR = 2

/** A setting that somebody wants changed: one that the guide offers, or one that it leaves to them. */
export function detectChange(message: string): DetectedChange | null {
  if (recordWork(message)) return null
  const finds = finder(rawWords(message))
  const first = <Key extends string>(table: Table<Key>): Key | null =>
    table.find(([, words]) => finds(words))?.[0] ?? null
  const { moneyish, problem, content } = readQuestion(message)
  // A complaint goes on only if it also speaks of liking or wanting; a bare report that something
  // fails is not a wish for a setting.
  if (moneyish || finds(HOW) || (problem && !finds(LIKE) && !finds(WANT))) return null
  const isUnwanted = problem && finds(WANT)
  if (!finds(WISH) && !isUnwanted) return null

  // An unwanted thing is off even where a word of ON, such as print, stands beside it. Null means
  // that no direction was given, as in "change mrp".
  const value = finds(OFF) || isUnwanted ? 'off' : finds(ON) ? 'on' : null
  // The print options come before anything about bills. "Hide mrp on bill" has a word of BILL too,
  // yet ends as print_option, mrp, off.
  if (finds(SALESPERSON)) return offer('print_option', { option: 'salesperson', value })
  if (finds(MRP)) return offer('print_option', { option: 'mrp', value })
  if (finds(REVIEW)) return offer('print_option', { option: 'google_review', value })
  if (finds(ALERT)) {
    // Tested on the text itself, since ALERT matches digest and notification alike and cannot tell
    // which was said.
    const isDigest = /digest|डाइजेस्ट|ડાયજેસ્ટ/.test(message.toLowerCase())
    const rest = isDigest ? 'digest' : null
    // A named owner or staff outranks the digest. The frequency is asked before the switch, so
    // "daily digest on" gives daily and not on.
    return offer('notification', {
      option: finds(OWNER) ? 'owner_alerts' : finds(STAFF) ? 'staff_alerts' : rest,
      value: first([
        ['daily', DAILY],
        ['weekly', WEEKLY],
        ['off', OFF],
        ['on', ON],
      ]),
    })
  }
  const language = first(LANGUAGES)
  // "Gujarati karo" names a language and nothing else; a bill in Hindi is another wish.
  const isOfLanguage = finds(IN_APP) || content.length === 1
  // A language word is enough without a named language: "change language" is offered with a null
  // value.
  if (finds(LANGUAGE) || (language && isOfLanguage)) return offer('language', { value: language })

  const document = first(DOCUMENTS) ?? (finds(BILL) || finds(LOOK) ? 'INVOICE' : null)
  // Must stand before the theme step, which also takes colours. "Bill ka rang badlo" gives
  // bill_colour for INVOICE here, and document cannot be null because BILL has matched.
  if (finds(COLOUR) && finds(BILL)) return offer('bill_colour', { document })
  // Nd covers the digits of all scripts, so a quantity in Devanagari or Gujarati digits counts as
  // well.
  const hasNumber = /\p{Nd}/u.test(message)
  // "Hair colour 3 tube use kiya" speaks of goods.
  const isOfApp = content.length <= MOST_OF_COLOUR && !hasNumber
  // "Ek night aur do"
  const isAlone = content.length === 1 && !hasNumber && !finds(ONE_MORE)
  const isNight = finds(NIGHT) && (isAlone || finds(OF_NIGHT))
  if (isNight || finds(THEME) || (finds(COLOUR) && isOfApp)) {
    // Night stands for dark without being in DARK. "Change theme" names no mode, so mode is null,
    // and option then stays null with it.
    const mode = isNight
      ? 'dark'
      : first([
          ['dark', DARK],
          ['light', LIGHT],
          ['system', SYSTEM],
        ])
    return offer('theme', { value: mode, option: mode && 'mode' })
  }
  // "Invoice number format" has a word of BILL and one of LOOK; without the last test it would be
  // offered as a template and never reach the refusal below.
  if (finds(LOOK) && (finds(BILL) || finds(THIS)) && !isInvoiceNumber(finds)) {
    return offer('invoice_template', { document })
  }
  // WISH is wide enough to hold "want" and "nicer", so a refusal asks for a real verb of change.
  // "Give access" passes by the second pair and is refused as people.
  if (!finds(CHANGE_VERB) && !(finds(GRANT) && finds(ACCESS))) return null
  if (isInvoiceNumber(finds)) {
    return { kind: 'refuse', topic: 'numbering', find: 'invoice number format' }
  }
  const topic = first(REFUSED)
  // Without a topic this returns null. A message with both customer and delete gets people, whose
  // row comes before delete.
  return topic && { kind: 'refuse', topic, find: content.join(' ') }
}
