/*
 * Holds the sentences the assistant says, each in four languages, and turns a key and a language
 * into text. Templates with places in braces go through sayWith, which fills them from the given
 * values, while mapSay looks a key up among templates and setting sentences alike and returns the
 * text as it stands. A caller with a MessageLang asks hasMapWords first, since both lookups take
 * only a GuideLang.
 */
import type { GuideSetting } from '../rules/guideCan'
import type { GuideLang, MessageLang } from '../rules/languages'

/**
 * One sentence for each GuideLang. The Record is complete, so a key that lacks a language does not
 * compile, and sayWith can read TEMPLATES[key][lang] without a fallback.
 */
type Sentences = Readonly<Record<GuideLang, string>>

/**
 * A name in braces must match a key of the values given to sayWith, or its place becomes empty.
 * With only label "Price", step_field in English first gives 'Fill in “Price” here. ' and the trim
 * takes off the space that {about} left. The sentences put quotes round {label} and {screen} but
 * not round {save}, so any quotes there have to come with the value.
 */
const TEMPLATES = {
  screen: {
    en: 'Here is “{label}”. {about}',
    hl: 'Yeh raha “{label}”. {about}',
    hi: 'यह रहा “{label}”। {about}',
    gu: 'આ રહ્યું “{label}”. {about}',
  },
  section: {
    en: 'It is on the screen “{screen}”, under “{label}”. {about}',
    hl: 'Yeh “{screen}” screen par “{label}” mein hai. {about}',
    hi: 'यह “{screen}” स्क्रीन पर “{label}” में है। {about}',
    gu: 'આ “{screen}” સ્ક્રીન પર “{label}” માં છે. {about}',
  },
  button: {
    en: 'On the screen “{screen}”, press “{label}”. {about}',
    hl: '“{screen}” screen par “{label}” dabayein. {about}',
    hi: '“{screen}” स्क्रीन पर “{label}” दबाएँ। {about}',
    gu: '“{screen}” સ્ક્રીન પર “{label}” દબાવો. {about}',
  },
  field: {
    en: 'On the screen “{screen}”, fill in “{label}”. {about}',
    hl: '“{screen}” screen par “{label}” bharein. {about}',
    hi: '“{screen}” स्क्रीन पर “{label}” भरें। {about}',
    gu: '“{screen}” સ્ક્રીન પર “{label}” ભરો. {about}',
  },
  field_save: {
    en: 'On the screen “{screen}”, fill in “{label}”, then press {save}.',
    hl: '“{screen}” screen par “{label}” bharein, phir {save} dabayein.',
    hi: '“{screen}” स्क्रीन पर “{label}” भरें, फिर {save} दबाएँ।',
    gu: '“{screen}” સ્ક્રીન પર “{label}” ભરો, પછી {save} દબાવો.',
  },
  step_field: {
    en: 'Fill in “{label}” here. {about}',
    hl: 'Yahan “{label}” bharein. {about}',
    hi: 'यहाँ “{label}” भरें। {about}',
    gu: 'અહીં “{label}” ભરો. {about}',
  },
  step_save: {
    en: 'Then press {save}.',
    hl: 'Phir {save} dabayein.',
    hi: 'फिर {save} दबाएँ।',
    gu: 'પછી {save} દબાવો.',
  },
  choose: {
    en: 'Which of these do you mean?',
    hl: 'Inmein se kaun sa?',
    hi: 'इनमें से कौन सा?',
    gu: 'આમાંથી કયું?',
  },
  refuse: {
    en: 'I do not change this by myself. Here is where you do it.',
    hl: 'Yeh main khud nahi badalta. Aap ise yahan badal sakte hain.',
    hi: 'यह मैं खुद नहीं बदलता। आप इसे यहाँ बदल सकते हैं।',
    gu: 'આ હું જાતે બદલતો નથી. તમે તેને અહીં બદલી શકો છો.',
  },
  refuse_nowhere: {
    en: 'I do not change this by myself, and I found no screen for it in your shop.',
    hl: 'Yeh main khud nahi badalta, aur aapki dukaan mein iski screen nahi mili.',
    hi: 'यह मैं खुद नहीं बदलता, और आपकी दुकान में इसकी स्क्रीन नहीं मिली।',
    gu: 'આ હું જાતે બદલતો નથી, અને તમારી દુકાનમાં તેની સ્ક્રીન મળી નહીં.',
  },
} as const satisfies Record<string, Sentences>

/** Said above the card on which the setting is chosen; nothing changes before its button is pressed. */
const CHANGES: Readonly<Record<`change_${GuideSetting}`, Sentences>> = {
  change_invoice_template: {
    en: 'Choose how it should look.',
    hl: 'Chuniye, kaisa dikhna chahiye.',
    hi: 'चुनिए, कैसा दिखना चाहिए।',
    gu: 'પસંદ કરો, કેવું દેખાવું જોઈએ.',
  },
  change_bill_colour: {
    en: 'Choose its colour.',
    hl: 'Iska rang chuniye.',
    hi: 'इसका रंग चुनिए।',
    gu: 'તેનો રંગ પસંદ કરો.',
  },
  change_theme: {
    en: 'Choose how the app should look.',
    hl: 'Chuniye, app kaisa dikhe.',
    hi: 'चुनिए, ऐप कैसा दिखे।',
    gu: 'પસંદ કરો, ઍપ કેવી દેખાય.',
  },
  change_language: {
    en: 'Choose the language of the app.',
    hl: 'App ki bhasha chuniye.',
    hi: 'ऐप की भाषा चुनिए।',
    gu: 'ઍપની ભાષા પસંદ કરો.',
  },
  change_print_option: {
    en: 'Choose what is printed on your bills.',
    hl: 'Chuniye, bill par kya chhape.',
    hi: 'चुनिए, बिल पर क्या छपे।',
    gu: 'પસંદ કરો, બિલ પર શું છપાય.',
  },
  change_notification: {
    en: 'Choose which alerts you want to get.',
    hl: 'Chuniye, kaun si suchna chahiye.',
    hi: 'चुनिए, कौन सी सूचना चाहिए।',
    gu: 'પસંદ કરો, કઈ સૂચના જોઈએ.',
  },
}

/**
 * Widened to plain string keys so that mapSay can be asked with any key: an unknown one gives an
 * empty string and does not throw. CHANGES is spread last and would win if both had the same key.
 * A template read from here keeps its braces, so only sentences without places, such as "choose",
 * suit mapSay.
 */
const ALL: Readonly<Record<string, Sentences>> = { ...TEMPLATES, ...CHANGES }

/** The languages in which this phone understands a question by itself. */
export const hasMapWords = (lang: MessageLang): lang is GuideLang =>
  lang === 'en' || lang === 'hl' || lang === 'hi' || lang === 'gu'

/** The fixed sentence of an offer, such as "change_theme". */
export const mapSay = (key: string, lang: GuideLang): string => ALL[key]?.[lang] ?? ''

/** A sentence with its places filled; what has no value is left out. */
export const sayWith = (
  key: keyof typeof TEMPLATES,
  lang: GuideLang,
  values: Readonly<Record<string, string>> = {},
): string =>
  TEMPLATES[key][lang]
    .replace(/\{(\w+)\}/g, (_slot, name: string) => values[name] ?? '')
    .replace(/ {2,}/g, ' ')
    .trim()
