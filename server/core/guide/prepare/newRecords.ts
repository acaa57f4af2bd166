import type { ContactFields, ItemFields } from '#/assistant/rules/preparedAction'
import { type Asked, drafting, propose, say, type Work } from '../Asked'
import { soundsIn } from '../names/NameBook'
import { asName, CONTACT_WORDS, contactFields, itemFields, namedAfter } from '../read/fields'
import { contactIn, fieldsIn, itemIn } from '../read/openFields'
import { type Run, runsOf, textOf } from '../read/runs'
import type { Said, Word } from '../words/said'
import { unitIn } from '../words/units'

const isUnit = (text: string): boolean => unitIn(text) !== null

/** One that the shop has by the same name: it may be the same. */
const sameName = (found: readonly { names: readonly string[] }[], name: string): string | null =>
  found.flatMap(({ names }) => names).find((one) => one.toLowerCase() === name.toLowerCase()) ??
  null

const SIZES: Readonly<Record<string, string>> = { GMS: 'g', KGS: 'kg', MLT: 'ml', LTR: 'L' }

/** "Colgate 100g 65" is a packet of that size; "1 kilo 60 rupaye" is what a kilo costs. */
const sizeIn = ({ words }: Said): Word | undefined =>
  words.find(
    ({ unit, millis, isMoney }, at) =>
      unit !== undefined &&
      unit in SIZES &&
      !isMoney &&
      millis !== 1000 &&
      words.slice(at + 1).some((other) => other.millis !== undefined),
  )

/**
 * What a new record is called: it may hold any word, as "Ravi Kirana Store" does, up to the next comma or number.
 */
function newName({ said }: Asked): { name: string; others: Run[] } {
  const runs = runsOf(said).filter(({ words }) => !isUnit(textOf(words)))
  const [first] = runs
  if (!first) return { name: '', others: [] }
  const rest = said.words.slice(first.at)
  const isInName = ({ means, isName, text }: Word) =>
    means.size === 0 || isName || means.has('shop') || /^\p{Lu}/u.test(text)
  const end = rest.findIndex(
    (word, at) => at > 0 && (word.isNew || word.millis !== undefined || !isInName(word)),
  )
  const words = rest.slice(0, end < 0 ? undefined : end)
  return {
    name: asName(textOf(words)),
    others: runs.filter(({ at }) => at >= first.at + words.length),
  }
}

const FIELD_WORDS = [...CONTACT_WORDS, 'days', 'unit', 'hsn', 'cost', 'mrp', 'at'] as const

/** To an open card somebody may say a field alone: "city Surat" is no new name. */
function nameSaid(asked: Asked, isMore: boolean): { name: string; others: Run[] } {
  const { said } = asked
  const renamed = isMore && said.has('name') ? namedAfter(said, 'name') : null
  if (renamed) return { name: asName(renamed), others: [] }
  return isMore && said.has(...FIELD_WORDS) ? { name: '', others: [] } : newName(asked)
}

const toldOf = (asked: Asked, name: string, same: string | null): string =>
  !name ? say(asked, 'sayName') : same ? say(asked, 'existsAlready', same) : say(asked, 'check')

const party = (action: 'customer' | 'supplier'): Work =>
  drafting<{ contact: ContactFields }>({
    action,
    boxes: ['contacts.write'],
    read: (asked, isMore) => {
      const { name, others } = nameSaid(asked, isMore)
      return { contact: { ...contactFields(asked.said, others), name } }
    },
    opened: (fields) => ({ contact: contactIn(fieldsIn(fields, 'contact')) }),
    about: ({ contact }) => contact.name ?? undefined,
    build: (asked, { contact }) => {
      const name = contact.name ?? ''
      const same = sameName(asked.names.parties.find(soundsIn(name)), name)
      return propose(asked, toldOf(asked, name, same), {
        action,
        need: name ? [] : ['name'],
        contact: { ...contact, name },
        existing: same ? { name: same } : null,
      })
    },
  })

export const customer = party('customer')
export const supplier = party('supplier')

export const item: Work = drafting<{ item: ItemFields }>({
  action: 'item',
  boxes: ['catalog.write'],
  read: (asked, isMore) => {
    const { name } = nameSaid(asked, isMore)
    const fields = itemFields(asked.said)
    const size = name && sizeIn(asked.said)
    return {
      item: size
        ? { ...fields, unit: 'PCS', name: `${name} ${size.text} ${SIZES[size.unit ?? '']}` }
        : { ...fields, name },
    }
  },
  opened: (fields) => ({ item: itemIn(fieldsIn(fields, 'item')) }),
  about: ({ item: { name } }) => name ?? undefined,
  build: (asked, { item: said }) => {
    const name = said.name ?? ''
    const same = sameName(asked.names.items.find(soundsIn(name)), name)
    return propose(asked, toldOf(asked, name, same), {
      action: 'item',
      need: name ? [] : ['name'],
      item: { ...said, name },
      existing: same ? { name: same } : null,
    })
  },
})
