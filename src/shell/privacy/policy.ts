/*
 * Holds the privacy policy as data in three languages, with its version, title and draft label,
 * and gathers the texts of the whole privacy area into one list. The policy is an array of
 * sections, each with a heading and paragraphs stored as Triples, from which a reader picks one
 * language. allPolicyStrings flattens these together with the AI notice and the consent tables: 2
 * labels, 6 texts of the notice, 25 of the policy (10 headings and 15 paragraphs) and 12 for the
 * four consents, 45 in all. A table that is not spread into that list escapes the check of its
 * translations.
 */
import { AI_NOTICE } from './aiNotice'
import { CONSENT_CODES, CONSENT_EFFECT_OFF, CONSENT_SUMMARY, CONSENT_TITLE } from './consents'
import type { Triple } from './triple'

/**
 * One titled block of the policy. allPolicyStrings takes the heading and the paragraphs and leaves
 * out the id, so a further text field added here must be added there too, or the test that looks
 * for missing translations will not see it. The id and heading are not readonly, yet the sections
 * are constants shared by whoever imports them: a write to one would change the text for all of
 * them.
 */
export interface PolicySection {
  /**
   * A language-neutral name for the section, which stays the same when a heading is reworded. The
   * type is plain string, so the compiler does not notice two sections with the same id; the ten
   * in POLICY are all different, and a new one has to be as well.
   */
  id: string
  /**
   * The Triple type demands all three languages, but an empty text still passes the type check. On
   * screen, pick would then fall back to the English one.
   */
  heading: Triple
  /**
   * Each entry is one paragraph, translated as a whole. Because the three languages sit in one
   * Triple, they cannot differ in the number of paragraphs; splitting one means splitting it in
   * every language. An empty list is allowed by the type and leaves just the heading in
   * allPolicyStrings.
   */
  paragraphs: readonly Triple[]
}

/** People agree to a version: another text needs another one. */
export const POLICY_VERSION = '2.1'

/**
 * PolicyPage shows this as its heading, in the current language. The wording equals
 * CONSENT_TITLE.PRIVACY but is a separate copy, so a new name has to go into both. The alert title
 * in openLegal is a third one, in English only.
 */
export const POLICY_TITLE: Triple = {
  en: 'Privacy policy',
  hi: 'प्राइवेसी पॉलिसी',
  gu: 'પ્રાઇવસી પૉલિસી',
}

/**
 * Kept apart from the title, so the word "draft" can change or go without touching the heading of
 * the page or the name of the consent. It is in allPolicyStrings as well, so dropping this
 * constant means dropping it from that list.
 */
export const POLICY_DRAFT_LABEL: Triple = {
  en: 'Draft — under legal review',
  hi: 'ड्राफ़्ट — कानूनी जाँच जारी है',
  gu: 'ડ્રાફ્ટ — કાનૂની તપાસ ચાલુ છે',
}

/**
 * The text that people agree to, so an edit here goes together with a new POLICY_VERSION: the last
 * section promises the reader a new number and a fresh question. Several statements are repeated
 * elsewhere and have to change in step. That AI features stay off until agreed to also stands in
 * AI_NOTICE, in the form that nothing is sent before the person acts, and the way through Menu,
 * Settings, My Account, Privacy is written out in both places. A new section needs no other change
 * in this module, since allPolicyStrings picks up its heading and paragraphs by itself.
 */
export const POLICY: readonly PolicySection[] = [
  {
    id: 'about',
    heading: { en: 'What this is about', hi: 'यह किस बारे में है', gu: 'આ શેના વિશે છે' },
    paragraphs: [
      {
        en: 'Your shop’s records are yours. This page says what the app keeps, why it needs it, who can see it, and what you can ask us to do.',
        hi: 'आपकी दुकान के रिकॉर्ड आपके हैं। यह पेज बताता है कि ऐप क्या रखता है, उसे इसकी ज़रूरत क्यों है, उसे कौन देख सकता है, और आप हमसे क्या करने को कह सकते हैं।',
        gu: 'તમારી દુકાનના રેકોર્ડ તમારા છે. આ પેજ કહે છે કે એપ શું રાખે છે, તેને તેની જરૂર શા માટે છે, તે કોણ જોઈ શકે છે, અને તમે અમને શું કરવા કહી શકો છો.',
      },
    ],
  },
  {
    id: 'kept',
    heading: { en: 'What we keep', hi: 'हम क्या रखते हैं', gu: 'અમે શું રાખીએ છીએ' },
    paragraphs: [
      {
        en: 'About you: your name, phone number, e-mail address, role in the shop, and the devices that you are signed in on.',
        hi: 'आपके बारे में: आपका नाम, फ़ोन नंबर, ईमेल, दुकान में आपकी भूमिका, और वे डिवाइस जिन पर आप साइन इन हैं।',
        gu: 'તમારા વિશે: તમારું નામ, ફોન નંબર, ઈમેલ, દુકાનમાં તમારી ભૂમિકા, અને તમે જે ડિવાઇસ પર સાઇન ઇન છો તે.',
      },
      {
        en: 'About your shop: its name, address and GSTIN, and what you enter, such as bills, items, payments, customers and suppliers.',
        hi: 'आपकी दुकान के बारे में: उसका नाम, पता और GSTIN, और जो आप दर्ज करते हैं, जैसे बिल, आइटम, भुगतान, ग्राहक और सप्लायर।',
        gu: 'તમારી દુકાન વિશે: તેનું નામ, સરનામું અને GSTIN, અને તમે જે દાખલ કરો છો, જેમ કે બિલ, આઇટમ, ચુકવણી, ગ્રાહક અને સપ્લાયર.',
      },
      {
        en: 'When the app fails, it can send a report of the fault. Phone numbers, e-mail addresses and tax numbers are taken out of it first.',
        hi: 'ऐप में गड़बड़ी होने पर वह उसकी रिपोर्ट भेज सकता है। उसमें से फ़ोन नंबर, ईमेल और टैक्स नंबर पहले ही हटा दिए जाते हैं।',
        gu: 'એપમાં ખામી આવે ત્યારે તે તેનો રિપોર્ટ મોકલી શકે છે. તેમાંથી ફોન નંબર, ઈમેલ અને ટેક્સ નંબર પહેલાં જ કાઢી નાખવામાં આવે છે.',
      },
    ],
  },
  {
    id: 'why',
    heading: { en: 'Why we need it', hi: 'हमें इसकी ज़रूरत क्यों है', gu: 'અમને તેની જરૂર શા માટે છે' },
    paragraphs: [
      {
        en: 'To make and number your bills, keep your accounts, prepare your GST returns, keep your devices in step and help you when you ask. We do not sell your data and we show no advertisements.',
        hi: 'आपके बिल बनाने और उन्हें नंबर देने, आपका हिसाब रखने, GST रिटर्न तैयार करने, आपके डिवाइस एक जैसे रखने और माँगने पर आपकी मदद करने के लिए। हम आपका डेटा नहीं बेचते और कोई विज्ञापन नहीं दिखाते।',
        gu: 'તમારાં બિલ બનાવવા અને તેને નંબર આપવા, તમારો હિસાબ રાખવા, GST રિટર્ન તૈયાર કરવા, તમારાં ડિવાઇસ એકસરખાં રાખવા અને તમે માગો ત્યારે મદદ કરવા. અમે તમારો ડેટા વેચતા નથી અને કોઈ જાહેરાત બતાવતા નથી.',
      },
    ],
  },
  {
    id: 'where',
    heading: { en: 'Where it is kept', hi: 'यह कहाँ रखा जाता है', gu: 'તે ક્યાં રખાય છે' },
    paragraphs: [
      {
        en: 'On your phone, so that billing works without internet, and on our server in India, so that a lost phone does not lose your books.',
        hi: 'आपके फ़ोन पर, ताकि बिना इंटरनेट के भी बिल बनें, और भारत में हमारे सर्वर पर, ताकि फ़ोन खोने पर आपका हिसाब न खोए।',
        gu: 'તમારા ફોન પર, જેથી ઇન્ટરનેટ વગર પણ બિલ બને, અને ભારતમાં અમારા સર્વર પર, જેથી ફોન ખોવાય તો તમારો હિસાબ ન ખોવાય.',
      },
      {
        en: 'Set a phone lock and the app lock: whoever can open the app on your phone can see the shop.',
        hi: 'फ़ोन का लॉक और ऐप का लॉक लगाएँ: जो आपके फ़ोन पर ऐप खोल सकता है, वह दुकान देख सकता है।',
        gu: 'ફોનનું લોક અને એપનું લોક રાખો: જે તમારા ફોન પર એપ ખોલી શકે તે દુકાન જોઈ શકે છે.',
      },
    ],
  },
  {
    id: 'seen',
    heading: { en: 'Who can see it', hi: 'इसे कौन देख सकता है', gu: 'તે કોણ જોઈ શકે છે' },
    paragraphs: [
      {
        en: 'The people whom the shop’s owner lets in, each as far as their role allows, and the accountant if the owner invites one.',
        hi: 'वे लोग जिन्हें दुकान के मालिक अंदर आने देते हैं, हर एक अपनी भूमिका के अनुसार, और अकाउंटेंट, अगर मालिक उन्हें बुलाएँ।',
        gu: 'દુકાનના માલિક જેમને અંદર આવવા દે તે લોકો, દરેક પોતાની ભૂમિકા પ્રમાણે, અને એકાઉન્ટન્ટ, જો માલિક તેમને બોલાવે.',
      },
      {
        en: 'Others get only what a task needs, when you start it: the GST portals for returns and e-invoices, the payment provider for a payment link, and the message service for a message that you send.',
        hi: 'दूसरों को सिर्फ़ उतना मिलता है जितना किसी काम के लिए ज़रूरी है, और तभी जब आप वह काम शुरू करें: रिटर्न और ई-इनवॉइस के लिए GST पोर्टल, भुगतान लिंक के लिए भुगतान कंपनी, और आपके भेजे मैसेज के लिए मैसेज सेवा।',
        gu: 'બીજાને ફક્ત એટલું મળે છે જેટલું કોઈ કામ માટે જરૂરી છે, અને તે પણ તમે કામ શરૂ કરો ત્યારે જ: રિટર્ન અને ઈ-ઇન્વૉઇસ માટે GST પોર્ટલ, પેમેન્ટ લિંક માટે પેમેન્ટ કંપની, અને તમે મોકલો તે મેસેજ માટે મેસેજ સેવા.',
      },
    ],
  },
  {
    id: 'ai',
    heading: { en: 'Voice, scan and the guide', hi: 'आवाज़, स्कैन और गाइड', gu: 'અવાજ, સ્કેન અને ગાઇડ' },
    paragraphs: [
      {
        en: 'These use AI processing and stay off until you agree to it separately. You can switch them off again at any time.',
        hi: 'ये AI प्रोसेसिंग से चलते हैं और तब तक बंद रहते हैं जब तक आप अलग से सहमति न दें। आप इन्हें कभी भी फिर बंद कर सकते हैं।',
        gu: 'તે AI પ્રોસેસિંગથી ચાલે છે અને તમે અલગથી સંમતિ ન આપો ત્યાં સુધી બંધ રહે છે. તમે તેને ગમે ત્યારે ફરી બંધ કરી શકો છો.',
      },
    ],
  },
  {
    id: 'customers',
    heading: { en: 'Your customers’ data', hi: 'आपके ग्राहकों का डेटा', gu: 'તમારા ગ્રાહકોનો ડેટા' },
    paragraphs: [
      {
        en: 'You decide which customers’ names and numbers you enter. Enter only what your bills need, and tell a customer who asks what you keep.',
        hi: 'किस ग्राहक का नाम और नंबर दर्ज करना है, यह आप तय करते हैं। सिर्फ़ वही दर्ज करें जो बिल के लिए ज़रूरी है, और ग्राहक पूछे तो बताएँ कि आप क्या रखते हैं।',
        gu: 'કયા ગ્રાહકનું નામ અને નંબર દાખલ કરવાં તે તમે નક્કી કરો છો. બિલ માટે જરૂરી હોય તે જ દાખલ કરો, અને ગ્રાહક પૂછે તો કહો કે તમે શું રાખો છો.',
      },
    ],
  },
  {
    id: 'howLong',
    heading: { en: 'How long we keep it', hi: 'हम इसे कब तक रखते हैं', gu: 'અમે તેને ક્યાં સુધી રાખીએ છીએ' },
    paragraphs: [
      {
        en: 'As long as you have an account. When you delete it, we delete your data too, except what the law makes us keep, such as tax records.',
        hi: 'जब तक आपका खाता है। खाता हटाने पर हम आपका डेटा भी हटा देते हैं, सिवाय उसके जिसे रखना कानूनन ज़रूरी है, जैसे टैक्स के रिकॉर्ड।',
        gu: 'જ્યાં સુધી તમારું ખાતું છે ત્યાં સુધી. તમે ખાતું કાઢી નાખો ત્યારે અમે તમારો ડેટા પણ કાઢી નાખીએ છીએ, સિવાય કે જે કાયદા પ્રમાણે રાખવો પડે, જેમ કે ટેક્સના રેકોર્ડ.',
      },
    ],
  },
  {
    id: 'rights',
    heading: { en: 'What you can ask for', hi: 'आप क्या माँग सकते हैं', gu: 'તમે શું માગી શકો છો' },
    paragraphs: [
      {
        en: 'A copy of your data, a correction, its deletion, and an answer to a complaint. You can take back a consent as easily as you gave it. All of this is in the app, under Menu, Settings, My Account, Privacy, or through Help.',
        hi: 'अपने डेटा की कॉपी, उसमें सुधार, उसे हटवाना, और शिकायत का जवाब। आप सहमति उतनी ही आसानी से वापस ले सकते हैं जितनी आसानी से दी थी। यह सब ऐप में है: मेनू, सेटिंग, मेरा अकाउंट, प्राइवेसी, या मदद।',
        gu: 'તમારા ડેટાની નકલ, તેમાં સુધારો, તેને કઢાવવો, અને ફરિયાદનો જવાબ. તમે સંમતિ એટલી જ સરળતાથી પાછી લઈ શકો છો જેટલી સરળતાથી આપી હતી. આ બધું એપમાં છે: મેનુ, સેટિંગ, મારું એકાઉન્ટ, પ્રાઇવસી, અથવા મદદ.',
      },
      {
        en: 'If our answer does not satisfy you, you can go to the Data Protection Board of India.',
        hi: 'अगर हमारे जवाब से आप संतुष्ट न हों, तो आप भारत के डेटा प्रोटेक्शन बोर्ड के पास जा सकते हैं।',
        gu: 'અમારા જવાબથી સંતોષ ન થાય તો તમે ભારતના ડેટા પ્રોટેક્શન બોર્ડ પાસે જઈ શકો છો.',
      },
    ],
  },
  {
    id: 'changes',
    heading: { en: 'When this page changes', hi: 'यह पेज बदलने पर', gu: 'આ પેજ બદલાય ત્યારે' },
    paragraphs: [
      {
        en: 'It gets a new version number, and the app asks you again before anything new applies to you.',
        hi: 'इसे नया वर्शन नंबर मिलता है, और कुछ भी नया आप पर लागू होने से पहले ऐप आपसे फिर पूछता है।',
        gu: 'તેને નવો વર્ઝન નંબર મળે છે, અને કંઈ પણ નવું તમને લાગુ પડે તે પહેલાં એપ તમને ફરી પૂછે છે.',
      },
    ],
  },
]

/** Every text of the privacy tables, for whoever checks them whole. */
export const allPolicyStrings = (): Triple[] => [
  POLICY_DRAFT_LABEL,
  POLICY_TITLE,
  AI_NOTICE.heading,
  ...AI_NOTICE.paragraphs,
  ...POLICY.flatMap(({ heading, paragraphs }) => [heading, ...paragraphs]),
  ...CONSENT_CODES.flatMap((code) => [
    CONSENT_TITLE[code],
    CONSENT_EFFECT_OFF[code],
    CONSENT_SUMMARY[code],
  ]),
]
