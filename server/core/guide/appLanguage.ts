/*
 * Turns a short request that names one language into a `change` reply holding its code, `hi`, `gu`
 * or `en`, and gives null for whatever else was said.
 */
import type { GuideReply } from '#/assistant/rules/guideReply'
import { type Asked, base, say } from './Asked'

const NAMES = [
  ['hi', /^(?:hindi|हिंदी|हिन्दी|હિન્દી|હિંદી)$/iu],
  ['gu', /^(?:gujarati|gujrati|गुजराती|ગુજરાતી)$/iu],
  ['en', /^(?:english|angrezi|अंग्रेज़ी|अंग्रेजी|इंग्लिश|અંગ્રેજી|ઇંગ્લિશ)$/iu],
] as const

/** "ગુજરાતી કરો" and "Hindi please": the name of a language, and no more than little words beside it. */
export function languageFor(asked: Asked): GuideReply | null {
  const { words, text } = asked.said
  // "Hindi please" leaves `['hi']`, since words that match no name drop out; "Hindi English", or
  // one language said twice, leaves two values and is refused below.
  const [value, ...others] = text
    .split(/[\s.,!?।]+/)
    .flatMap((word) => NAMES.find(([, name]) => name.test(word))?.[0] ?? [])
  if (!value || others.length > 0 || words.length > 3) return null
  // A number or a word for a bill means more than the language was asked, even within three words.
  if (words.some(({ means, millis }) => millis !== undefined || means.has('bill'))) return null
  return {
    ...base(asked),
    kind: 'change',
    say: say(asked, 'chooseLanguage'),
    change: { setting: 'language', document: null, option: null, value },
  }
}
