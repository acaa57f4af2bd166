import type { ContactFields, ItemFields, PreparedOf } from '#/assistant/rules/preparedAction'
import { type Asked, propose, say, type Work } from '../Asked'
import { asName, contactFields, itemFields } from '../read/fields'
import { type Run, runsOf, textOf } from '../read/runs'
import type { Word } from '../words/said'
import { soundOf } from '../words/sound'
import { unitIn } from '../words/units'

const isUnit = (text: string): boolean => unitIn(text) !== null

/** Those that the shop has by the same name: it may be the same one. */
const sameName = (found: readonly { names: readonly string[] }[], name: string): string | null =>
  found.flatMap(({ names }) => names).find((one) => one.toLowerCase() === name.toLowerCase()) ??
  null

/**
 * What a new record is called: it may hold any word, as "Ravi Kirana Store" does, up to the next comma or number.
 */
function newName({ said }: Asked): { name: string; others: Run[] } {
  const runs = runsOf(said).filter(({ words }) => !isUnit(textOf(words)))
  const [first] = runs
  if (!first) return { name: '', others: [] }
  const rest = said.words.slice(first.at)
  const isOver = (word: Word, at: number) =>
    at > 0 &&
    (word.isNew ||
      word.millis !== undefined ||
      (word.means.size > 0 &&
        !word.isName &&
        !word.means.has('shop') &&
        !/^\p{Lu}/u.test(word.text)))
  const end = rest.findIndex(isOver)
  const words = rest.slice(0, end < 0 ? undefined : end)
  return {
    name: asName(textOf(words)),
    others: runs.filter(({ at }) => at >= first.at + words.length),
  }
}

function prepareParty(asked: Asked, action: 'customer' | 'supplier') {
  const { said, names } = asked
  const { name, others } = newName(asked)
  return proposeParty(asked, action, { ...contactFields(said, others), name }, names)
}

export function proposeParty(
  asked: Asked,
  action: 'customer' | 'supplier',
  contact: ContactFields & { name: string },
  names = asked.names,
) {
  const { name } = contact
  const same = name ? sameName(names.parties.find(name.split(' ').map(soundOf)), name) : null
  const prepared: PreparedOf<'customer' | 'supplier'> = {
    action,
    need: name ? [] : ['name'],
    checks: [],
    contact,
    existing: same ? { name: same } : null,
  }
  return propose(asked, prepared, toldOf(asked, name, same))
}

const toldOf = (asked: Asked, name: string, same: string | null): string =>
  !name ? say(asked, 'sayName') : same ? say(asked, 'existsAlready', same) : say(asked, 'check')

export function proposeItem(asked: Asked, item: ItemFields & { name: string }) {
  const { name } = item
  const same = name ? sameName(asked.names.items.find(name.split(' ').map(soundOf)), name) : null
  const prepared: PreparedOf<'item'> = {
    action: 'item',
    need: name ? [] : ['name'],
    checks: [],
    item,
    existing: same ? { name: same } : null,
  }
  return propose(asked, prepared, toldOf(asked, name, same))
}

const isNew = ({ said }: Asked): boolean =>
  said.has('make') && !said.has('remove', 'cancel', 'change')

const party = (action: 'customer' | 'supplier'): Work => ({
  action,
  boxes: ['contacts.write'],
  fits: (asked) => {
    const { said } = asked
    const isKnownBy = said.facts.phone ?? said.facts.gstin
    return said.has(action) && (isNew(asked) || Boolean(isKnownBy)) && !said.has('remove', 'change')
  },
  prepare: (asked) => prepareParty(asked, action),
})

export const customer = party('customer')
export const supplier = party('supplier')

export const item: Work = {
  action: 'item',
  boxes: ['catalog.write'],
  fits: (asked) => asked.said.has('item') && isNew(asked) && !asked.said.has('purchase', 'bill'),
  prepare: (asked) => {
    const { name } = newName(asked)
    return proposeItem(asked, { ...itemFields(asked.said), name })
  },
}
