/*
 * Works out what a risky change comes to: its title, its before-and-after rows, the reason it
 * cannot go ahead, if there is one, and the form where it can be done by hand. `riskFacts` sends
 * the action to one of four builders, which all return the same shape, so the card can draw them
 * alike. Nothing is saved here. `isWhole` and `stop` are kept apart: the first says whether enough
 * is known, the second whether something forbids it, and the card needs both to be in order before
 * it offers Save.
 */
import type { RiskAction } from '#/assistant/rules/cardOf'
import { BUSINESS_KEYS } from '#/assistant/rules/guideCan'
import type { PreparedOf } from '#/assistant/rules/preparedAction'
import { tr, trc, trf, trk } from '#/i18n/tr'
import { stateName } from '#/masters/parties/rules/states'
import type { NumberingCard } from '#/settings/business/rules/numbering'
import { NUMBERING_DOCS } from '#/settings/business/rules/numberingDocs'
import { inviteOptionLabel } from '#/settings/team/rules/accessPresets'
import type { Route } from '#/shell/areas'
import { currentSections } from '#/trade/useSections'
import { currentTrade } from '#/trade/useTrade'
import { nextNumberWith } from './rules/newNumbers'
import { staffChoiceOf, staffMayChange } from './rules/staffRights'
import { stateCodeOfSaid } from './stateCodeOfSaid'

/**
 * Leaving `before` out and setting it to '' mean different things: the first shows a lone value,
 * the second shows a change from blank.
 */
export interface RiskRow {
  label: string
  /** As it is now, where something changes. */
  before?: string | undefined
  after: string
}

export interface RiskFacts {
  title: string | null
  rows: readonly RiskRow[]
  note?: string | undefined
  /** Why it cannot be done now, or not by this person. */
  stop?: string | false | undefined
  /** Where it is done by hand. */
  form: Route
  /** Whether all is known that it takes. */
  isWhole: boolean
  isDanger?: boolean
  /** Said once it is done, instead of "Saved.". */
  done?: string | undefined
}

/**
 * The changing state that the card reads through hooks and passes in, because the functions here
 * are plain ones and cannot call hooks.
 */
export interface RiskWorld {
  online: boolean
  /** Null until it is known. */
  myRole: string | null
  /** How the numbers stand now; nothing until that is read. */
  numbers: NumberingCard | undefined
}

/**
 * These stay untranslated until the rows are built, where `tr` is applied. GSTIN is shown as it
 * stands in any language.
 */
const BUSINESS_LABELS: Readonly<Record<(typeof BUSINESS_KEYS)[number], string>> = {
  tradeName: trk('Shop name customers see'),
  phone: trk('Phone'),
  email: trk('Email'),
  address: trk('Address line 1'),
  city: trk('City'),
  pincode: trk('Pincode'),
  state: trk('State'),
  gstin: 'GSTIN',
}

/**
 * Without a matched target the title is what was spoken, there are no rows, and `isWhole` is
 * false, which keeps Save away. No `stop` is set for being offline, since a deletion can be made
 * without a connection.
 */
function deletion({ recordType, target, spokenTarget, inUse }: PreparedOf<'delete_record'>) {
  const isItem = recordType === 'item'
  // A missing usage count is taken as 0, which also leaves out the note about hiding.
  const bills = inUse?.bills ?? 0
  return {
    title: target?.name ?? spokenTarget ?? null,
    rows: target ? [{ label: tr('Delete'), after: isItem ? tr('Item') : tr('Party') }] : [],
    note: bills > 0 ? trf('Used in {0} bills — it will be hidden, not erased.', bills) : undefined,
    form: { name: isItem ? 'items' : 'customers' },
    isWhole: Boolean(target),
    isDanger: true,
    done: tr('Deleted.'),
  } satisfies RiskFacts
}

function business({ changes, before }: PreparedOf<'edit_business'>, online: boolean): RiskFacts {
  // A state that can be matched to a code is shown by its proper name; one that cannot is shown as
  // it was said. The other fields pass through unchanged.
  const shown = (key: keyof typeof changes, said: string): string => {
    const code = key === 'state' && stateCodeOfSaid(said)
    return code ? stateName(code) : said
  }
  // Rows follow the order of `BUSINESS_KEYS`. Fields that were not mentioned are skipped, but an
  // empty string counts as a change. `before` falls back to '' and not to undefined, so the arrow
  // is shown even where nothing was filled in.
  const rows = BUSINESS_KEYS.flatMap((key) => {
    const said = changes[key]
    if (said === undefined || said === null) return []
    const label = key === 'gstin' ? BUSINESS_LABELS.gstin : tr(BUSINESS_LABELS[key])
    return [{ label, before: before?.[key] ?? '', after: shown(key, said) }]
  })
  return {
    title: null,
    rows,
    stop: !online && tr('Changing the shop details needs the internet. Nothing was changed.'),
    form: { name: 'business' },
    isWhole: rows.length > 0,
  }
}

function numbering(
  { docType, changes, before }: PreparedOf<'edit_numbering'>,
  { online, numbers }: RiskWorld,
): RiskFacts {
  const { prefix, next } = changes
  const label = NUMBERING_DOCS.find(({ type }) => type === docType)?.label
  // Undefined until the series has been read, and the sample row then shows '…'. A dash there
  // means that the series is known but gave no sample.
  const sample = numbers && nextNumberWith(numbers, changes)
  // A next number of 0 counts as given, because it is tested against null, while an empty prefix
  // counts as no change. At least one of the two is needed for `isWhole`.
  return {
    title: label ? tr(label) : docType,
    rows: [
      ...(prefix ? [{ label: tr('Prefix'), before: before?.prefix ?? '', after: prefix }] : []),
      ...(next == null
        ? []
        : [
            {
              label: tr('Next number'),
              before: String(before?.next ?? ''),
              after: String(next),
            },
          ]),
      { label: tr('Looks like'), after: numbers ? (sample ?? '—') : '…' },
    ],
    stop: !online && tr('Changing numbering needs the internet. Nothing was changed.'),
    form: { name: 'printSettings' },
    isWhole: Boolean(prefix) || next != null,
  }
}

/**
 * An id without a label is shown as it is, and a missing one gives an empty string.
 */
const presetWord = (id: string | null | undefined): string => {
  const label = inviteOptionLabel(id ?? '')
  return label ? trc('access', label) : (id ?? '')
}

function staff(p: PreparedOf<'staff'>, { online, myRole }: RiskWorld): RiskFacts {
  const { op, target, preset, invite } = p
  const access = { label: tr('What can they do?'), after: presetWord(preset) }
  const offline = !online && tr('Changing the team needs the internet. Nothing was changed.')
  const giver = { myRole, trade: currentTrade(), sections: currentSections() }
  // Checked once a preset is named and the role is known. A role that is still null would
  // otherwise bring up a refusal that might vanish a moment later.
  const notGiven =
    Boolean(preset) &&
    myRole !== null &&
    !staffChoiceOf(preset, giver) &&
    tr('You cannot give this option. Open Team to choose one.')
  const form: Route = { name: 'team' }
  // An invitation has no target yet, so it must be handled before the check for one. Details still
  // missing from it are not judged here; the card looks at `need` for that.
  if (op === 'invite') {
    return {
      title: invite?.name ?? null,
      rows: [
        { label: tr('Add a team member'), after: invite?.email ?? '' },
        ...(preset ? [access] : []),
      ],
      stop: notGiven || offline,
      form,
      isWhole: true,
    }
  }
  if (!target) return { title: null, rows: [], stop: offline, form, isWhole: false }
  const isRemoval = op === 'remove'
  // False when the change is allowed, so that the `||` chain in `stop` moves on to the next
  // reason.
  const notMine = !staffMayChange(target.role, myRole) && tr('Only the owner can change an admin.')
  // The first reason that applies is the one shown: the rank of the person, then the option, then
  // the connection. A removal skips the option, as it gives no access. The current role is put in
  // lower case to look up its label, so 'ADMIN' is sought as 'admin'.
  return {
    title: target.name,
    rows: isRemoval ? [] : [{ ...access, before: presetWord(target.role.toLowerCase()) }],
    note: isRemoval
      ? tr(
          'They keep their history; they just cannot sign in to this business any more. If this was their last shop on Orvanta, their login is erased too.',
        )
      : undefined,
    stop: notMine || (!isRemoval && notGiven) || offline,
    form,
    isWhole: true,
    isDanger: isRemoval,
    done: isRemoval ? tr('Removed.') : undefined,
  }
}

/** What a change comes to that is hard to undo, and what stands in its way. */
export function riskFacts(p: RiskAction, world: RiskWorld): RiskFacts {
  // There is no default branch, so under strict type checks a new kind of risk action will not
  // compile until it has a builder here.
  switch (p.action) {
    case 'delete_record':
      return deletion(p)
    case 'edit_business':
      return business(p, world.online)
    case 'edit_numbering':
      return numbering(p, world)
    case 'staff':
      return staff(p, world)
  }
}
