/*
 * Puts a detail that a desk still lacks into words: in English, in Hindi with Latin or Devanagari
 * letters, or in Gujarati. `fieldName` picks the entry by key, then by language.
 */
import type { GuideLang } from '#/assistant/rules/languages'

/**
 * Being a full record, an entry that lacks one of the languages doesn't compile.
 */
type Names = Readonly<Record<GuideLang, string>>

/** What a desk still has to hear, in the language of the question. */
const NAMES: Readonly<Record<string, Names>> = {
  item: { en: 'the item', hl: 'kya cheez hai', hi: 'क्या चीज़ है', gu: 'શું વસ્તુ છે' },
  // A blouse to be sewn has no fault.
  problem: {
    en: 'what is wrong, or what to do',
    hl: 'kya kharabi hai, ya kya karna hai',
    hi: 'क्या खराबी है, या क्या करना है',
    gu: 'શું ખરાબી છે, અથવા શું કરવાનું છે',
  },
  status: { en: 'how far it is', hl: 'kahan tak hua', hi: 'कहाँ तक हुआ', gu: 'ક્યાં સુધી થયું' },
  metal: { en: 'gold or silver', hl: 'sona ya chandi', hi: 'सोना या चाँदी', gu: 'સોનું કે ચાંદી' },
  purity: { en: 'the purity', hl: 'kitne carat', hi: 'कितने कैरेट', gu: 'કેટલા કેરેટ' },
  rate: { en: 'the rate a gram', hl: 'ek gram ka bhav', hi: 'एक ग्राम का भाव', gu: 'એક ગ્રામનો ભાવ' },
  name: { en: 'its name', hl: 'naam', hi: 'नाम', gu: 'નામ' },
  value: { en: 'what it is worth', hl: 'kitne ka hai', hi: 'कितने का है', gu: 'કેટલાનું છે' },
  from: { en: 'from where', hl: 'kahan se', hi: 'कहाँ से', gu: 'ક્યાંથી' },
  to: { en: 'to where', hl: 'kahan tak', hi: 'कहाँ तक', gu: 'ક્યાં સુધી' },
  weight: { en: 'the net weight', hl: 'kitna wazan', hi: 'कितना वज़न', gu: 'કેટલું વજન' },
  freight: { en: 'the freight', hl: 'bhada', hi: 'भाड़ा', gu: 'ભાડું' },
}

/**
 * Keys are plain strings, so one without an entry is no type error: it comes back as it is. `rate`
 * in `en` gives "the rate a gram", while `colour` stays "colour".
 */
export const fieldName = (lang: GuideLang, name: string): string => NAMES[name]?.[lang] ?? name
