/*
 * Prepares the card that invites somebody to the shop's staff, changes what a member may do, or
 * removes one. Reading separates the name from the words for a job or pay, and compares it with
 * the present members to tell an invitation from a change of access. Build then goes one of two
 * ways: an invitation needs an email and a preset, while the other two need a member who is found.
 * Names and work words are compared by sound, so spelling matters less.
 */
import { answerName } from '../answerNames'
import { among } from '../read/byName'
import { asName } from '../read/fields'
import { type Asked, drafting, propose, say, type Work } from '../Asked'
import { NameBook, type Named, soundsIn } from '../names/NameBook'
import { textsIn } from '../read/openFields'
import { runsOf, textOf } from '../read/runs'
import { PEOPLE } from '../read/counts'
import type { Word } from '../words/said'
import { soundOf, wordSet } from '../words/sound'

/**
 * What is not said stays undefined; build reads an absent op as an invitation.
 */
type SaidMember = Partial<Record<'op' | 'member' | 'email' | 'phone' | 'preset', string>>

/** What people call the work of each preset. */
const PRESETS = new Map(
  Object.entries({
    cashier: 'cashier kaishiyar keshiyar caishier galla',
    salesman: 'salesman salesperson sellsman',
    stock_keeper: 'storekeeper stockkeeper godownkeeper',
    accountant: 'accountant munim muneem hisabnis akauntant ekauntant',
    manager: 'manager mainejar menejar',
    viewer: 'viewer',
    captain: 'captain waiter vetar',
    cook: 'cook chef rasoiya',
    admin: 'admin edmin',
    technician: 'technician mechanic karigar',
  }).flatMap(([preset, words]) => words.split(' ').map((word) => [soundOf(word), preset] as const)),
)

/**
 * Words for a job that choose no preset, and verbs of hiring. They are here to be kept out of the
 * name.
 */
const ROLES: ReadonlySet<string> = new Set([
  ...PEOPLE,
  ...wordSet(
    'receptionist trainer helper karigar stylist beautician byutishiyan barber artist chowkidar watchman guard sweeper delivery pickup allow rakha rakhi rakhe rakhyo rakhya joined join',
  ),
])

/** "Neha pagar 15000" */
const PAY = wordSet('salary selri seleri pagar tankhwah vetan')

/**
 * The names are what a NameBook searches; the role goes along to be shown on the card.
 */
interface Member extends Named {
  name: string
  role: string
}

/** Everybody who may sign in to the shop. */
function membersOf({ shop }: Asked): Member[] {
  return shop
    .rows<{ id: string; name: string; role: string }>(
      `SELECT user_id AS id, name, role FROM members JOIN users ON users.id = user_id
       WHERE members.business_id = :business`,
    )
    .map((member) => ({ ...member, names: [member.name] }))
}

const told = (asked: Asked, missing: string | undefined): string =>
  missing
    ? say(asked, 'sayMissing', answerName(asked.lang, `field ${missing}`))
    : say(asked, 'check')

export const staff: Work = drafting<SaidMember>({
  action: 'staff',
  boxes: [],
  roles: ['owner', 'admin'],
  read: (asked) => {
    const { said } = asked
    // A word marked as a name stays a name, even if it sounds like a job.
    const isRole = ({ sound, isName }: Word) => !isName && ROLES.has(sound)
    const isOwn = (word: Word) => !isRole(word) && !PRESETS.has(word.sound) && !PAY.has(word.sound)
    const runs = runsOf(said).flatMap(({ words }) => {
      // "Delivery boy Sonu" is called Sonu, and so is "boy Sonu rakha".
      const role = words.findLastIndex((word, at) => isRole(word) && words.slice(at).some(isOwn))
      // Without a role before the name, findLastIndex gives -1 and the slice starts at 0. "Neha
      // helper" has no own word after the role, so the whole run is kept and the filter takes
      // "helper" out. A run with nothing of its own is dropped.
      const own = words.slice(role + 1).filter(isOwn)
      return own.length > 0 ? [own] : []
    })
    const [run] = runs
    const people = new NameBook(membersOf(asked))
    // All runs are tried and not just the first, so a member named later in the sentence is
    // recognised too.
    const isMember = runs.some((words) => people.find(words.map(({ sound }) => sound)).length > 0)
    // An email makes it an invitation even when the name is that of a member.
    const isInvited = said.has('invite') || Boolean(said.facts.email) || !isMember
    const isAnew = said.has('staff', 'invite', 'remove', 'change') || isMember
    // Removal goes before the rest. "Neha manager" gives access if Neha is a member; if she is
    // not, and no word such as staff or invite was said, op stays undefined.
    return {
      op: said.has('remove') ? 'remove' : !isAnew ? undefined : isInvited ? 'invite' : 'access',
      member: run && run.length > 0 ? asName(textOf(run)) : undefined,
      email: said.facts.email ?? undefined,
      phone: said.facts.phone ?? undefined,
      preset: said.words.map(({ sound }) => PRESETS.get(sound)).find(Boolean),
    }
  },
  opened: (fields) => textsIn(fields, 'op', 'member', 'email', 'phone', 'preset'),
  about: ({ member, email }) => member ?? email,
  build: (asked, { op = 'invite', member, email, phone, preset }) => {
    if (op === 'invite') {
      // The name and the phone may be absent. The email stands first, so it is asked for before
      // the preset.
      const need = [...(email ? [] : ['email']), ...(preset ? [] : ['preset'])]
      return propose(asked, told(asked, need[0]), {
        action: 'staff',
        op,
        need,
        invite: { name: member ?? null, email: email ?? null, phone: phone ?? null },
        preset: preset ?? null,
      })
    }
    // Without a name nobody is searched for, and the empty list leaves no target, so 'member' is
    // needed.
    const found = member ? new NameBook(membersOf(asked)).find(soundsIn(member)) : []
    const { one: target, ask } = among(asked, 'Party', member, found)
    // A removal needs no preset, but a change of access has nothing to change without one. Who is
    // meant is asked before the preset.
    const isOpen = op !== 'remove' && !preset
    return propose(asked, ask ?? told(asked, isOpen ? 'preset' : undefined), {
      action: 'staff',
      op,
      need: [...(target ? [] : ['member']), ...(isOpen ? ['preset'] : [])],
      preset: preset ?? null,
      target: target && { membershipId: target.id, name: target.name, role: target.role },
    })
  },
})
