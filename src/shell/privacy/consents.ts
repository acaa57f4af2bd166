/*
 * Holds the texts for each consent that a person can be asked for, and decides which of the
 * server's notices can be shown. The list of codes is the single source: the ConsentCode type
 * comes from it, the three tables are keyed by that type, and isOffered checks against it. A
 * notice must pass isOffered before its code is used to look up a text. The tables also feed
 * allPolicyStrings, which walks the same list.
 */
import type { Triple } from './triple'

/** What a person is asked to agree to, in the order in which the privacy screen lists it. */
export const CONSENT_CODES = ['TOS', 'PRIVACY', 'AI_PROCESSING', 'MARKETING'] as const

/**
 * The union follows from "as const" on the list; without it this would be plain string, and the
 * tables could miss a code unnoticed. A fifth code fails the type check until all three tables
 * have it.
 */
export type ConsentCode = (typeof CONSENT_CODES)[number]

export const CONSENT_TITLE: Readonly<Record<ConsentCode, Triple>> = {
  TOS: { en: 'Terms of service', hi: 'सेवा की शर्तें', gu: 'સેવાની શરતો' },
  PRIVACY: { en: 'Privacy policy', hi: 'प्राइवेसी पॉलिसी', gu: 'પ્રાઇવસી પૉલિસી' },
  AI_PROCESSING: {
    en: 'AI for voice and scan',
    hi: 'आवाज़ और स्कैन के लिए AI',
    gu: 'અવાજ અને સ્કેન માટે AI',
  },
  MARKETING: { en: 'Updates and offers', hi: 'नई जानकारी और ऑफ़र', gu: 'નવી માહિતી અને ઑફર' },
}

/**
 * Says what agreeing covers, whereas CONSENT_EFFECT_OFF says what follows from not agreeing.
 */
export const CONSENT_SUMMARY: Readonly<Record<ConsentCode, Triple>> = {
  TOS: {
    en: 'The rules for using the app. You need them to keep an account.',
    hi: 'ऐप इस्तेमाल करने के नियम। खाता रखने के लिए ये ज़रूरी हैं।',
    gu: 'એપ વાપરવાના નિયમો. ખાતું રાખવા માટે તે જરૂરી છે.',
  },
  PRIVACY: {
    en: 'What we keep about you and your shop, why, and who can see it.',
    hi: 'हम आपके और आपकी दुकान के बारे में क्या रखते हैं, क्यों, और उसे कौन देख सकता है।',
    gu: 'અમે તમારા અને તમારી દુકાન વિશે શું રાખીએ છીએ, શા માટે, અને તે કોણ જોઈ શકે છે.',
  },
  AI_PROCESSING: {
    en: 'Speaking an invoice, scanning a document and asking the guide. You check everything before it saves.',
    hi: 'बोलकर बिल बनाना, काग़ज़ स्कैन करना और गाइड से पूछना। सेव होने से पहले सब कुछ आप जाँचते हैं।',
    gu: 'બોલીને બિલ બનાવવું, કાગળ સ્કેન કરવો અને ગાઇડને પૂછવું. સેવ થતાં પહેલાં બધું તમે તપાસો છો.',
  },
  MARKETING: {
    en: 'Now and then a message about what is new in the app, or an offer.',
    hi: 'कभी-कभी एक संदेश कि ऐप में नया क्या है, या कोई ऑफ़र।',
    gu: 'ક્યારેક એપમાં નવું શું છે તેનો સંદેશ, અથવા કોઈ ઑફર.',
  },
}

/**
 * These are only words: nothing here blocks the app or switches a feature off, so they have to
 * match what the app really does.
 */
export const CONSENT_EFFECT_OFF: Readonly<Record<ConsentCode, Triple>> = {
  TOS: {
    en: 'The app cannot be used without the terms of service.',
    hi: 'सेवा की शर्तों के बिना ऐप इस्तेमाल नहीं हो सकता।',
    gu: 'સેવાની શરતો વગર એપ વાપરી શકાતી નથી.',
  },
  PRIVACY: {
    en: 'The app cannot be used without the privacy policy.',
    hi: 'प्राइवेसी पॉलिसी के बिना ऐप इस्तेमाल नहीं हो सकता।',
    gu: 'પ્રાઇવસી પૉલિસી વગર એપ વાપરી શકાતી નથી.',
  },
  AI_PROCESSING: {
    en: 'Voice billing, document scan and the guide stop working for you. Everything else goes on as before, and you can switch this on again at any time.',
    hi: 'आपके लिए बोलकर बिल बनाना, काग़ज़ स्कैन और गाइड बंद हो जाएँगे। बाकी सब पहले की तरह चलेगा, और आप इसे कभी भी फिर चालू कर सकते हैं।',
    gu: 'તમારા માટે બોલીને બિલ બનાવવું, કાગળ સ્કેન અને ગાઇડ બંધ થશે. બાકી બધું પહેલાંની જેમ ચાલશે, અને તમે તેને ગમે ત્યારે ફરી ચાલુ કરી શકો છો.',
  },
  MARKETING: {
    en: 'You get no more news and offers. Messages about your own account still come.',
    hi: 'नई जानकारी और ऑफ़र नहीं आएँगे। आपके अपने खाते के संदेश आते रहेंगे।',
    gu: 'નવી માહિતી અને ઑફર નહીં આવે. તમારા પોતાના ખાતાના સંદેશ આવતા રહેશે.',
  },
}

/**
 * Narrows a string from the server to a key of the tables. The match is exact, so "tos" is not
 * known.
 */
const isConsentCode = (code: string): code is ConsentCode =>
  CONSENT_CODES.some((known) => known === code)

/** Whether the server still asks for this consent, and this version has texts for it. */
export const isOffered = (notice: { code: string; active?: boolean }): boolean =>
  notice.active !== false && isConsentCode(notice.code)
