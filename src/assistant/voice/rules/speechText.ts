import type { MessageLang } from '#/assistant/rules/languages'
import type { SpeechVoice } from '#/platform/speech'

export const SPEECH_RATE = 0.92
/** Between two sentences. */
export const SPEECH_PAUSE_MS = 260

export const speechLangOf = (lang: MessageLang): string => {
  if (lang === 'en' || lang === 'hl') return 'en-IN'
  return lang === 'ur' ? 'ur-PK' : `${lang}-IN`
}

const RUPEES: Readonly<Partial<Record<MessageLang, string>>> = {
  hl: 'rupaye',
  hi: 'रुपये',
  gu: 'રૂપિયા',
  ta: 'ரூபாய்',
  te: 'రూపాయలు',
  kn: 'ರೂಪಾಯಿ',
  ml: 'രൂപ',
  bn: 'টাকা',
  pa: 'ਰੁਪਏ',
  or: 'ଟଙ୍କା',
  ur: 'روپے',
}

const WHATSAPP: Readonly<Partial<Record<MessageLang, string>>> = {
  gu: 'વોટ્સએપ',
  hi: 'व्हाट्सएप',
}

const plainTag = (tag: string): string => tag.toLowerCase().replace('_', '-')

/** The voice of this device that reads a language best; only those that need no internet. */
export function pickVoice(voices: readonly SpeechVoice[], lang: MessageLang): SpeechVoice | null {
  const target = plainTag(speechLangOf(lang))
  const language = target.slice(0, 2)
  const here = voices.filter(({ local }) => local)
  const exact = here.filter((voice) => plainTag(voice.lang) === target)
  const fitting = exact.length
    ? exact
    : here.filter(({ lang: tag }) => /^../.exec(plainTag(tag))?.[0] === language)
  const isFine = ({ name }: SpeechVoice) => /natural|neural|enhanced|premium/i.test(name)
  return fitting.find(isFine) ?? fitting[0] ?? null
}

/** A written answer as it is spoken: amounts in words, dashes as pauses, no marks. */
export const speakable = (text: string, lang: MessageLang): string =>
  text
    .replace(
      /₹\s?(\d[\d,]*(?:\.\d+)?)/g,
      (_, amount: string) => `${amount.replaceAll(',', '')} ${RUPEES[lang] ?? 'rupees'}`,
    )
    .replace(/\s[—–-]\s/g, ', ')
    .replace(/["“”*_`]/g, '')
    .replaceAll('WhatsApp', WHATSAPP[lang] ?? 'WhatsApp')
    .replace(/\s{2,}/g, ' ')
    .trim()

const SHORTEST = 20

/** Sentences, and of long ones as much as a voice takes at a time. */
export function speechChunks(text: string, longest = 140): string[] {
  const chunks: string[] = []
  for (const sentence of text.split(/(?<=[.!?।॥])\s+/)) {
    let rest = sentence.trim()
    while (rest.length > longest) {
      const comma = rest.lastIndexOf(',', longest)
      const space = rest.lastIndexOf(' ', longest)
      const cut = comma > SHORTEST ? comma + 1 : space > SHORTEST ? space : longest
      chunks.push(rest.slice(0, cut).trim())
      rest = rest.slice(cut).trim()
    }
    if (rest) chunks.push(rest)
  }
  return chunks
}
