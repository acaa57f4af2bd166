/*
 * Holds the guide's answers about GST: the amount to pay, due dates, HSN codes, filing returns and
 * letting an accountant see the books. Nearly the same words occur in several of these questions,
 * so the topics are told apart by their second group and by `not`. The imported list of amount
 * words has both roles, being required for the question of how much to pay and kept out of those
 * on dates and filing.
 */
import type { GuideTopic } from '#/assistant/rules/guideTopic'
import { AMOUNT, ASKS } from './asked'

/**
 * The amount topic shuts out "rate", "slab" and "percent", since a question about how much the
 * rate is does not ask for the sum due. It is also the only one here with `noAiOnly`. The date
 * topic takes "gst kab bharna hai" through "gst" and "kab", and the filing topic leaves out
 * "date", "late" and "last" so that deadlines stay with the dates. It also shuts out "bill",
 * "customer" and "goods", because "return" can mean goods brought back. The HSN topic names two
 * places, the field in the form of a new item and the list of items.
 */
export const TAX_TOPICS: readonly GuideTopic[] = [
  {
    all: ['gst|gstr|tax|जीएसटी|टैक्स|જીએસટી|ટેક્સ', AMOUNT],
    not: 'rate|slab|percent|रेट|दर|દર|રેટ',
    noAiOnly: true,
    trades: 'all',
    to: ['gst'],
    need: true,
    say: [
      'How much GST you have to pay stands in your return here, worked out from your bills.',
      'Kitna GST bharna hai, yahan aapke return mein likha hai. Woh aapke bill se banta hai.',
      'कितना GST भरना है, यहाँ आपके रिटर्न में लिखा है। वह आपके बिलों से बनता है।',
      'કેટલો GST ભરવાનો છે, અહીં તમારા રિટર્નમાં લખ્યું છે. તે તમારાં બિલમાંથી બને છે.',
    ],
  },
  {
    all: [
      'gst|gstr|return|जीएसटी|रिटर्न|જીએસટી|રિટર્ન',
      'date|dates|last|when|kab|late|deadline|tarikh|तारीख|कब|लेट|ક્યારે|તારીખ|લેટ',
    ],
    not: `${AMOUNT}|bill|rate|customer|supplier|goods|बिल|रेट|બિલ|દર`,
    trades: 'all',
    to: ['gstCompliance'],
    need: true,
    say: [
      'Every GST due date of your shop stands here, with what is still to be filed.',
      'Aapki dukaan ki har GST tarikh yahan hai, aur kya bharna baaki hai.',
      'आपकी दुकान की हर GST तारीख यहाँ है, और क्या भरना बाकी है।',
      'તમારી દુકાનની દરેક GST તારીખ અહીં છે, અને શું ભરવાનું બાકી છે.',
    ],
  },
  {
    all: [
      'hsn|एचएसएन|એચએસએન',
      'what is|whats|find|which|know|kya|kaun|kaunsa|konsa|pata|milega|क्या|कौन|पता|मिलेगा|કયો|કયું|શું|ખબર|મળશે',
    ],
    trades: 'all',
    to: ['newItem.hsn', 'items'],
    need: true,
    say: [
      'In the form of an item, type its name and look under [[HSN code]]: codes that fit are offered, each with its GST rate. Your accountant can confirm it.',
      'Item ke form mein naam likhein aur [[HSN code]] ke neeche dekhein: sahi lagne wale code GST rate ke saath aate hain. Apne CA se pakka kar lein.',
      'आइटम के फ़ॉर्म में नाम लिखें और [[HSN code]] के नीचे देखें: सही लगने वाले कोड GST रेट के साथ आते हैं। अपने CA से पक्का कर लें।',
      'આઇટમના ફોર્મમાં નામ લખો અને [[HSN code]] નીચે જુઓ: બંધબેસતા કોડ GST દર સાથે આવે છે. તમારા CA પાસે ખાતરી કરી લો.',
    ],
  },
  {
    all: [
      'gst|gstr|जीएसटी|જીએસટી',
      'file|filing|submit|bhar|bharu|bharna|bhare|return|returns|भर|फाइल|रिटर्न|ભર|ફાઇલ|રિટર્ન',
      ASKS,
    ],
    not: `${AMOUNT}|date|late|last|tarikh|fee|तारीख|लेट|તારીખ|લેટ`,
    trades: 'all',
    to: ['gst'],
    need: true,
    say: [
      'Your returns are worked out here from your bills, and checked. You file them on the GST portal and keep the ARN here.',
      'Aapke return yahan aapke bill se bante hain aur check hote hain. Unhein GST portal par file karein aur ARN yahan rakhein.',
      'आपके रिटर्न यहाँ आपके बिलों से बनते हैं और जाँचे जाते हैं। उन्हें GST पोर्टल पर भरें और ARN यहाँ रखें।',
      'તમારાં રિટર્ન અહીં તમારાં બિલમાંથી બને છે અને ચકાસાય છે. તે GST પોર્ટલ પર ભરો અને ARN અહીં રાખો.',
    ],
  },
  {
    all: [
      'ca|accountant|munim|auditor|सीए|अकाउंटेंट|मुनीम|સીએ|એકાઉન્ટન્ટ|મુનીમ',
      'share|send|give|access|see|book|books|data|hisab|bhej|dikha|dena|भेज|दिखा|देना|दूं|हिसाब|डेटा|મોકલ|બતાવ|આપ|હિસાબ|ડેટા',
    ],
    not: 'suggestion|सुझाव|સૂચન',
    trades: 'all',
    to: ['caAccess', 'accounting'],
    need: true,
    say: [
      'Invite your accountant here: they see the books by themselves.',
      'Apne CA ko yahan invite karein: woh hisab khud dekh lete hain.',
      'अपने CA को यहाँ बुलाएँ: वे हिसाब खुद देख लेते हैं।',
      'તમારા CA ને અહીં આમંત્રણ આપો: તે હિસાબ જાતે જોઈ લે છે.',
    ],
  },
]
