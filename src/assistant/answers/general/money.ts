/*
 * Holds the guide's answers to questions about money, from unpaid dues and payments received to
 * supplier bills, statements, sales and profit. Everything here is plain data: a topic pairs
 * groups of words in `all`, and often words to keep out in `not`, with the places in `to` and the
 * answer in `say`. A group is one string of alternatives parted by bars, mixing English, Hindi in
 * Latin and Devanagari script, and Gujarati. Lists used more than once are joined into the longer
 * strings by template, so a change to a shared list reaches several topics together.
 */
import type { GuideTopic } from '#/assistant/rules/guideTopic'
import { AMOUNT, ASKS, BILL } from './asked'

/**
 * Only the topic on selling on credit takes this list, as its first group. The other topics spell
 * out their own words for udhaar, so a spelling added here does not reach them. The word "credit"
 * alone says little, which is why that topic also has a group for bills, goods and selling, and
 * one for asking.
 */
const CREDIT = 'credit|udhaar|udhar|udhari|उधार|ઉધાર'
/**
 * Decides on which side of the shop a payment stands. The topic on paying a supplier has it in
 * `all`, while the topics on dues, payments received, part payments, statements and who owes have
 * it in `not`. A question with "vendor" and "payment" therefore belongs to purchases and not to a
 * customer's account. A word added here opens the one topic to it and closes the other five.
 */
const SUPPLIER = 'supplier|vendor|vepari|सप्लायर|व्यापारी|સપ્લાયર|વેપારી'

/**
 * Shared by the two topics on sales, one built on nouns such as "bikri" with a period, the other
 * on verbs such as "becha" with today, so both give the same answer. The four texts stand in the
 * order used by every `say` here: English, Hindi in Latin script, Hindi in Devanagari, Gujarati.
 * Keep that order, since nothing beside a text tells its language.
 */
const TODAYS_SALES: GuideTopic['say'] = [
  'Your sales stand here: today’s, and those of any period.',
  'Aapki bikri yahan hai: aaj ki, aur kisi bhi samay ki.',
  'आपकी बिक्री यहाँ है: आज की, और किसी भी समय की।',
  'તમારું વેચાણ અહીં છે: આજનું, અને કોઈ પણ સમયનું.',
]

/**
 * Many topics share words, and `not` keeps them apart. The topic on payments received shuts out
 * "half" and "thoda", which the one on part payments has in a group of its own; drop them there
 * and a question about half a payment fits both. In the topic on who owes, "dene" shuts out "kisko
 * paise dene hai", which asks whom the shop must pay. Topics that ask for a sum, such as sales or
 * profit, carry `noAiOnly` and name a screen, never a figure. Labels in double brackets read the
 * same in all four texts.
 */
export const MONEY_TOPICS: readonly GuideTopic[] = [
  {
    all: [
      'pay|paying|payment|paisa|paise|udhaar|udhar|पैसे|पैसा|पेमेंट|उधार|પૈસા|પેમેન્ટ|ઉધાર',
      'not paying|dont pay|doesnt pay|wont pay|not pay|nahi de|nahi dete|nahi deta|nahi de raha|nahi diya|nahi diye|नहीं दे|नहीं देता|नहीं देते|नहीं दिया|नहीं दिए|નથી આપતા|નથી આપતો|નથી આપ્યા',
    ],
    not: `${SUPPLIER}|gateway|online`,
    trades: 'all',
    to: ['collection', 'reminders'],
    need: true,
    say: [
      'Everybody who owes you stands here, with how long they have owed it. Send them a reminder from here.',
      'Jiska bhi baaki hai woh yahan hai, aur kab se baaki hai. Yahin se unhein reminder bhejein.',
      'जिसका भी बाकी है वह यहाँ है, और कब से बाकी है। यहीं से उन्हें रिमाइंडर भेजें।',
      'જેનું પણ બાકી છે તે અહીં છે, અને ક્યારથી બાકી છે. અહીંથી જ તેમને રિમાઇન્ડર મોકલો.',
    ],
  },
  {
    all: [
      'customer|party|grahak|udhaar|udhar|payment|ग्राहक|पार्टी|उधार|पेमेंट|ગ્રાહક|પાર્ટી|ઉધાર|પેમેન્ટ',
      'paid|mila|mile|chukaya|chukaye|jama|diya|diye|aaya|aaye|आया|आए|આવ્યા|मिला|मिले|चुकाया|चुकाए|जमा|दिया|दिए|મળ્યા|ચૂકવ્યા|ચૂકવ્યું|જમા|આપ્યા',
      ASKS,
    ],
    not: `${AMOUNT}|${SUPPLIER}|part|partial|half|aadha|thoda|bank|order|return|wapas|discount|advance|आधा|थोड़ा|बैंक|ऑर्डर|वापस|અડધા|થોડા|બેંક|ઓર્ડર|પાછ`,
    trades: 'all',
    to: ['recordPayment'],
    need: true,
    say: [
      'Choose the customer here and type what you got. It goes on their oldest bills first.',
      'Yahan customer chunein aur jitna mila utna likhein. Woh pehle sabse purane bill mein lagta hai.',
      'यहाँ ग्राहक चुनें और जितना मिला उतना लिखें। वह पहले सबसे पुराने बिल में लगता है।',
      'અહીં ગ્રાહક પસંદ કરો અને જેટલું મળ્યું તેટલું લખો. તે પહેલાં સૌથી જૂનાં બિલમાં લાગે છે.',
    ],
  },
  {
    all: [
      CREDIT,
      `${BILL}|sell|sale|give|dena|bech|bechna|becha|maal|बेच|देना|दूं|माल|વેચ|આપ|માલ`,
      ASKS,
    ],
    not: `${AMOUNT}|note|limit|card|list|who|kaun|kiska|नोट|लिमिट|कौन|किसका|નોટ|લિમિટ|કોણ|કોનું|see|dekh|dikh|दिख|देख|જોવ|દેખા`,
    trades: 'all',
    to: ['newInvoice.party'],
    say: [
      'Choose the customer on the bill, and under [[Paid now]] enter only what you got. The rest stands on their account.',
      'Bill par customer chunein, aur [[Paid now]] mein sirf utna likhein jitna mila. Baaki unke khate mein rehta hai.',
      'बिल पर ग्राहक चुनें, और [[Paid now]] में सिर्फ़ उतना लिखें जितना मिला। बाकी उनके खाते में रहता है।',
      'બિલ પર ગ્રાહક પસંદ કરો, અને [[Paid now]] માં ફક્ત એટલું લખો જેટલું મળ્યું. બાકીનું તેમના ખાતામાં રહે છે.',
    ],
  },
  {
    all: [
      'pay|payment|paisa|paise|money|chuka|dena|पेमेंट|भुगतान|पैसे|पैसा|चुका|ચુકવણી|પેમેન્ટ|પૈસા|ચૂકવ',
      SUPPLIER,
      ASKS,
    ],
    not: AMOUNT,
    trades: 'all',
    to: ['purchases', 'suppliers'],
    say: [
      'Open the supplier’s bill here and press [[Pay supplier]].',
      'Yahan supplier ka bill kholein aur [[Pay supplier]] dabayein.',
      'यहाँ सप्लायर का बिल खोलें और [[Pay supplier]] दबाएँ।',
      'અહીં સપ્લાયરનું બિલ ખોલો અને [[Pay supplier]] દબાવો.',
    ],
  },
  {
    all: [
      'part|partial|half|aadha|adha|thoda|thode|kam|आधा|आधे|थोड़ा|थोड़े|અડધા|અડધું|થોડા|થોડું',
      'payment|paisa|paise|money|paid|diya|पेमेंट|भुगतान|पैसे|पैसा|दिया|दिए|ચુકવણી|પેમેન્ટ|પૈસા|આપ્યા',
      ASKS,
    ],
    not: `${AMOUNT}|${SUPPLIER}`,
    trades: 'all',
    to: ['recordPayment.amount'],
    say: [
      'Type what you got here. It goes on their oldest bills first, and the rest stays due.',
      'Jitna mila utna yahan likhein. Woh pehle sabse purane bill mein lagta hai, aur bacha hua baaki rehta hai.',
      'जितना मिला उतना यहाँ लिखें। वह पहले सबसे पुराने बिल में लगता है, और बचा हुआ बाकी रहता है।',
      'જેટલું મળ્યું તેટલું અહીં લખો. તે પહેલાં સૌથી જૂનાં બિલમાં લાગે છે, અને વધેલું બાકી રહે છે.',
    ],
  },
  {
    all: [
      'statement|ledger|hisab|hisaab|लेजर|स्टेटमेंट|हिसाब|સ્ટેટમેન્ટ|લેજર|હિસાબ',
      'send|share|give|print|bhej|bheju|bheje|शेयर|भेज|छाप|શેર|મોકલ|છાપ',
      ASKS,
    ],
    not: `${AMOUNT}|bank|ca|accountant|${SUPPLIER}|बैंक|સીએ|બેંક`,
    trades: 'all',
    to: ['customers'],
    say: [
      'Open the customer here and press [[Share statement]].',
      'Yahan customer kholein aur [[Share statement]] dabayein.',
      'यहाँ ग्राहक खोलें और [[Share statement]] दबाएँ।',
      'અહીં ગ્રાહક ખોલો અને [[Share statement]] દબાવો.',
    ],
  },
  {
    all: [
      'opening|old|purana|purani|purane|previous|पुराना|पुरानी|पुराने|शुरुआती|જૂનું|જૂની|જૂના|શરૂઆત',
      'balance|baki|baaki|udhaar|udhar|due|dues|बाकी|बैलेंस|उधार|બાકી|બેલેન્સ|ઉધાર',
    ],
    not: `${AMOUNT}|stock|bank|cash|स्टॉक|बैंक|સ્ટોક|બેંક`,
    trades: 'all',
    to: ['customers'],
    say: [
      'Open the customer here, or add them, and enter what they already owed under [[Opening balance]].',
      'Yahan customer kholein ya jodein, aur jo pehle se baaki hai use [[Opening balance]] mein likhein.',
      'यहाँ ग्राहक खोलें या जोड़ें, और जो पहले से बाकी है उसे [[Opening balance]] में लिखें।',
      'અહીં ગ્રાહક ખોલો કે ઉમેરો, અને જે પહેલેથી બાકી છે તે [[Opening balance]] માં લખો.',
    ],
  },
  {
    all: [
      'sale|sales|sold|bikri|collection|बिक्री|વેચાણ',
      'today|aaj|yesterday|kal|month|mahine|week|आज|कल|महीने|આજ|કાલ|મહિન',
    ],
    noAiOnly: true,
    trades: 'all',
    to: ['home'],
    need: true,
    say: TODAYS_SALES,
  },
  {
    all: [
      AMOUNT,
      'sell|becha|bechi|beche|bika|biki|bike|vechyu|vechayu|बेचा|बेची|बेचे|बिका|बिकी|बिके|વેચ્યું|વેચ્યો|વેચ્યા|વેચાયું|વેચાયો|વેચાયા',
      'today|aaj|aaje|आज|આજ|આજે',
    ],
    noAiOnly: true,
    trades: 'all',
    to: ['home'],
    need: true,
    say: TODAYS_SALES,
  },
  {
    all: [
      'who|whose|kaun|kis|kisne|kiske|kiska|kispe|kon|koni|konu|कौन|किस|કોણ|કોની|કોનું',
      'money|paisa|paise|udhaar|udhar|rupees|पैसा|पैसे|रुपये|उधार|પૈસા|રૂપિયા|ઉધાર|owes|owe me|owe us',
      'owe|owes|due|dues|baki|baaki|udhaar|udhar|बाकी|उधार|બાકી|ઉધાર',
    ],
    not: `${SUPPLIER}|i owe|we owe|owe to|dena|dene|देना|देने|આપવાના|ચૂકવવાના`,
    noAiOnly: true,
    trades: 'all',
    to: ['collection', 'reminders'],
    need: true,
    say: [
      'Everybody who owes you stands here, with how much it is.',
      'Jin par bhi aapka baaki hai woh sab yahan hain, aur kitna baaki hai.',
      'जिन पर भी आपका बाकी है वे सब यहाँ हैं, और कितना बाकी है।',
      'જેની પાસે પણ તમારા બાકી છે તે બધા અહીં છે, અને કેટલા બાકી છે.',
    ],
  },
  {
    all: ['profit|munafa|munafaa|labh|kamai|kamaya|margin|मुनाफ|कमाई|कमाया|નફો|નફા|કમાણી|કમાયા'],
    noAiOnly: true,
    trades: 'all',
    to: ['reports'],
    need: true,
    say: [
      'Your profit is among the reports here.',
      'Aapka munafa yahan reports mein hai.',
      'आपका मुनाफ़ा यहाँ रिपोर्ट में है।',
      'તમારો નફો અહીં રિપોર્ટમાં છે.',
    ],
  },
]
