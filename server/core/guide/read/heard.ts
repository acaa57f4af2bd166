import { isNumber, type Said } from '../words/said'
import { soundOf } from '../words/sound'
import { isPromised, verbAt } from './verbs'

const VERBS = { give: 'G', take: 'T', come: 'C' } as const

const lines = new WeakMap<Said['words'], string>()

/**
 * A question as one line of what it sounds like: "@ ne # nahi Gdiye". A name is "@", a number "#", money "₹", a pause a comma, and
 * a verb begins with who it speaks of.
 */
export function lineOf({ words }: Pick<Said, 'words'>): string {
  const known = lines.get(words)
  if (known !== undefined) return known
  const parts = words.flatMap((word, at) => {
    const verb = verbAt(words, at)
    const sign = isPromised(word) ? 'F' : verb ? VERBS[verb.does] : ''
    const number = word.isMoney ? '₹' : '#'
    const part = word.isName ? '@' : isNumber(word) ? number : sign + word.sound
    return word.isNew && at > 0 ? [',', part] : part
  })
  const line = parts.join(' ')
  lines.set(words, line)
  return line
}

/**
 * A test of such a line, in Latin letters as people type: "G", "T" and "C" are any verb of giving, taking and coming,
 * "V" any of them, "F" what will be, and "~" any word.
 */
export function heard(source: string): (said: Pick<Said, 'words'>) => boolean {
  const pattern = source
    .replace(/\s*\|\s*/g, '|')
    .replace(/\s+/g, ' ')
    .trim()
    .replace(/[a-z]+|[GTCFV]/g, (part) =>
      /[a-z]/.test(part) ? `[GTCF]?${soundOf(part)}` : `${part === 'V' ? '[GTC]' : part}[a-z]*`,
    )
    .replace(/(?<!\[)#/g, '[#₹]')
    .replaceAll('~', '[^ ,]+')
  const test = new RegExp(`(?<=^| )(?:${pattern})(?= |$)`)
  return (said) => test.test(lineOf(said))
}
