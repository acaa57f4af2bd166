/*
 * Drafts cards for a new contact or a new item. `read` takes the fields out of the question,
 * `opened` takes them from a card that is already open, and `build` turns a draft into a proposal.
 * A name that is missing is listed in `need`, and one that the shop has already is pointed out in
 * `existing`; neither stops the proposal.
 */
import type { ContactFields, ItemFields } from '#/assistant/rules/preparedAction'
import { type Asked, drafting, propose, say, type Work } from '../Asked'
import { soundsIn } from '../names/NameBook'
import { contactFields, itemFields } from '../read/fields'
import { newContact } from '../read/newContact'
import { newItem } from '../read/newRecord'
import { contactIn, fieldsIn, itemIn, textIn } from '../read/openFields'
import { unitInForms } from '../words/units'

/** One that the shop has by the same name: it may be the same. */
const sameName = (found: readonly { names: readonly string[] }[], name: string): string | null =>
  found.flatMap(({ names }) => names).find((one) => one.toLowerCase() === name.toLowerCase()) ??
  null

/** To an open card that has a name a field alone is said, as in "city Surat"; another name only where it is called one. */
function nameTold(
  { said, pending }: Asked,
  kind: 'contact' | 'item',
  told: string | null | undefined,
) {
  const isNamed = textIn(fieldsIn(pending?.fields ?? {}, kind), 'name') !== undefined
  // Undefined means that no name was told this time, so "Surat" isn't taken for a new one.
  return isNamed && !said.has('name') ? undefined : told
}

/**
 * A missing name is asked for first, as without it there is nothing to compare.
 */
const toldOf = (asked: Asked, name: string, same: string | null): string =>
  !name ? say(asked, 'sayName') : same ? say(asked, 'existsAlready', same) : say(asked, 'check')

const party = (action: 'customer' | 'supplier'): Work =>
  drafting<{ contact: ContactFields }>({
    action,
    boxes: ['contacts.write'],
    read: (asked, isMore) => {
      const { said } = asked
      const told = newContact(said.text)
      const name = isMore ? nameTold(asked, 'contact', told.name) : told.name
      // `name` stands last, so that neither spread can put back a name that `nameTold` has
      // refused.
      return { contact: { ...told, ...contactFields(said, []), name } }
    },
    opened: (fields) => ({ contact: contactIn(fieldsIn(fields, 'contact')) }),
    about: ({ contact }) => contact.name ?? undefined,
    build: (asked, { contact }) => {
      const name = contact.name ?? ''
      // The book is searched by sound, but `sameName` then compares the letters, whatever their
      // case: "sagar" meets "Sagar", while a name that merely sounds alike is not reported.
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
    const told = newItem(asked.said.text)
    // On an open card `newItem` overrides `itemFields` wherever both give a field; a first mention
    // rests on `newItem` alone.
    return {
      item: isMore
        ? { ...itemFields(asked.said), ...told, name: nameTold(asked, 'item', told.name) }
        : told,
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
      item: { ...said, name, ...(said.unit && { unit: unitInForms(said.unit) }) },
      existing: same ? { name: same } : null,
    })
  },
})
