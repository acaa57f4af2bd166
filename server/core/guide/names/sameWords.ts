import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { soundOf } from '../words/sound'

/**
 * What people say for a word that stands in the names of goods, services and firms, each line one meaning. Hindi and
 * Gujarati stand there in Latin letters: in their own script they sound the same. English words in Indian letters are
 * found by how they sound.
 */
const SAME = readFileSync(join(import.meta.dirname, 'sameWords.txt'), 'utf8')

const GROUPS: ReadonlyMap<string, ReadonlySet<number>> = (() => {
  const groups = new Map<string, Set<number>>()
  SAME.trim()
    .split('\n')
    .forEach((line, group) => {
      for (const word of line.split(' ')) {
        const sound = soundOf(word)
        groups.set(sound, (groups.get(sound) ?? new Set()).add(group))
      }
    })
  return groups
})()

/** Whether two words mean the same thing, in whichever languages they are said. */
export function meansTheSame(a: string, b: string): boolean {
  const [first, second] = [GROUPS.get(a), GROUPS.get(b)]
  return first !== undefined && second !== undefined && !first.isDisjointFrom(second)
}

/** The meanings of a word among goods and firms; none for any other. */
export const groupsOf = (sound: string): ReadonlySet<number> => GROUPS.get(sound) ?? new Set()
