import { isDeepStrictEqual } from 'node:util'
import { withCompanions } from '#/store/rules/together'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { withoutFields } from '../../frame/withoutFields'
import { deviceNamed } from '../devices/devices'
import { editOfDuplicate, editOfKept } from '../merging/lateEdits'
import { merged } from '../merging/merged'
import { ITEM_RULES } from '../merging/itemRules'
import { PARTY_RULES } from '../merging/partyRules'
import type { Rules } from '../merging/rules'
import { isUnfilled } from '../merging/unfilled'

export type EditedKind = 'contact' | 'product'

export interface Conflict {
  entity: EditedKind
  recordId: string
  label: string
  deviceLabel: string | null
  platform: string | null
  versions: { server: Record<string, unknown>; client: Record<string, unknown> }
  resolution: 'UNRESOLVED' | 'keepClient' | 'keepServer'
}

export interface Edit<Data> {
  kind: EditedKind
  id: string
  changes: Partial<Data>
  /** The version that the editor had before it. */
  base: string | undefined
}

/** When something was last edited, and when by another device than that one. */
interface Touch {
  device: string | null
  at: string
  othersAt: string | null
}

interface Trail extends Touch {
  /** Of a party or item: each field that was edited. */
  fields?: Record<string, Touch>
  /** The last edit from before fields were noted. It may have been of any. */
  earlier?: Touch
}

const trails = (shop: Shop) => shop.records<Trail>('editTrail')

const touchOf = ({ device, at, othersAt }: Touch): Touch => ({ device, at, othersAt })

export function noteEdit(shop: Shop, id: string, at: string, edited: readonly string[] = []): void {
  const { device } = shop
  const before = trails(shop).find(id)
  const touched = (last: Touch | null | undefined): Touch => {
    const othersAt = last?.device === device ? last.othersAt : last?.at
    return { device, at, othersAt: othersAt ?? null }
  }
  const trail: Trail = touched(before)
  if (edited.length > 0) {
    const earlier = before && !before.fields ? touchOf(before) : before?.earlier
    const known = before?.fields ?? {}
    const now = edited.map((field) => [field, touched(known[field] ?? earlier)] as const)
    trail.fields = { ...known, ...Object.fromEntries(now) }
    if (earlier) trail.earlier = earlier
  }
  trails(shop).put(id, trail, trail)
}

/** When a field of a party or item was last edited; null where it is as it was at first. */
export const editedAt = (shop: Shop, id: string, field: string): string | null =>
  trails(shop.whole).find(id)?.fields?.[field]?.at ?? null

/** When another device last edited what this one may not have seen. */
const byOthers = ({ device }: Shop, last: Touch): string | null =>
  device && last.device === device ? last.othersAt : last.at

/**
 * Refuses a form that began with an older version than another device has saved since: it sends all that it
 * holds, and would undo that without a word.
 */
export function checkSeen<Data extends object>(
  shop: Shop,
  records: Records<Data>,
  id: string,
  base: string | undefined,
): void {
  const device = records.lastDevice(id)
  const isByOthers = device !== null && device !== shop.device
  if (base && isByOthers && Date.parse(records.get(id).updatedAt) > Date.parse(base)) {
    refuse(
      409,
      'CHANGED_MEANWHILE',
      'This was changed on another device since you opened it. Look at it as it is now.',
    )
  }
}

/** Whether another device has edited the record since this one read it. */
export function isEditedByOthers(shop: Shop, id: string, base: string | undefined): boolean {
  const trail = trails(shop).find(id)
  const at = trail && (trail.device === shop.device ? trail.othersAt : trail.at)
  return Date.parse(at ?? '') > Date.parse(base ?? '')
}

/** Gives whether another device has edited a field of the record since this one read it. */
function crossedSince(shop: Shop, id: string, base: string | undefined) {
  const trail = trails(shop).find(id)
  const since = Date.parse(base ?? '')
  return (field: string): boolean => {
    const last = trail?.fields?.[field] ?? (trail?.fields ? trail.earlier : trail)
    return last ? Date.parse(byOthers(shop, last) ?? '') > since : false
  }
}

/** Keeps what is not in use, so that the owner can put it back. */
function keepEarlier(
  shop: Shop,
  crossed: Pick<Conflict, 'entity' | 'recordId' | 'label' | 'versions'>,
): void {
  const device = deviceNamed(shop, shop.device)
  shop.records<Conflict>('conflict').add({
    ...crossed,
    deviceLabel: device?.label ?? null,
    platform: device?.platform ?? null,
    resolution: 'UNRESOLVED',
  })
}

const RULES: Readonly<Record<EditedKind, Rules>> = { contact: PARTY_RULES, product: ITEM_RULES }

/** Deleting and bringing back have a right of their own. */
const OF_THE_BIN = ['isActive', 'deletedAt']

/**
 * Takes an edit even when another device has changed the same field since: the later edit is in use, and
 * what it replaced is kept, so that the owner can put it back. A device never conflicts with itself.
 */
export function takeEdit<Data extends object>(
  shop: Shop,
  records: Records<Data>,
  label: (record: Data) => string,
  { kind, id, changes: asked, base }: Edit<Data>,
): Saved<Data> {
  const before = records.get(id)
  const sent = withoutFields(asked, OF_THE_BIN)
  const rules = RULES[kind]
  const setAside = (record: Saved<Data>, aside: Readonly<Record<string, unknown>>) => {
    if (Object.keys(aside).length === 0) return
    const versions = { server: aside, client: fieldsOf(record, Object.keys(aside)) }
    keepEarlier(shop, { entity: kind, recordId: record.id, label: label(record), versions })
  }
  const merge = merged(shop).find(id)
  if (merge?.keptId) {
    const kept = records.get(merge.keptId)
    const edit = editOfDuplicate(rules, { ...kept }, { ...before }, sent, merge.before?.gone)
    setAside(kept, edit.aside)
    const edited = Object.keys(edit.taken)
    if (edited.length > 0) {
      const { updatedAt } = records.change(kept.id, edit.taken as Partial<Data>)
      noteEdit(shop, kept.id, updatedAt, edited)
    }
    return before
  }
  const { taken, aside } = editOfKept(shop, rules, { id, kept: { ...before }, sent, base })
  setAside(before, aside)
  const changes = taken as Partial<Data>
  const replaced = Object.entries(changes).filter(
    ([field, value]) => value !== undefined && differs(field, valueOf(before, field), value),
  )
  // Written all the same, it would count as a newer version and cross the next phone's edit.
  if (replaced.length === 0) return before

  const edited = replaced.map(([field]) => field)
  const crossed = edited.filter(crossedSince(shop, id, base))
  if (crossed.length > 0) {
    // Also what is the same by now: put back later, a price would stand beside another "GST is in it".
    const belong = [...withCompanions(crossed)]
    const now = { ...before, ...Object.fromEntries(replaced) }
    const versions = { server: fieldsOf(before, belong), client: fieldsOf(now, belong) }
    keepEarlier(shop, { entity: kind, recordId: id, label: label(before), versions })
  }
  const after = records.change(id, changes)
  noteEdit(shop, id, after.updatedAt, edited)
  return after
}

const differs = (field: string, before: unknown, sent: unknown): boolean =>
  before === undefined ? !isUnfilled(field, sent) : !isDeepStrictEqual(before, sent)

const fieldsOf = (record: object, names: readonly string[]): Record<string, unknown> =>
  Object.fromEntries(names.map((name) => [name, valueOf(record, name) ?? null]))

function valueOf(record: object, field: string): unknown {
  return Object.entries(record).find(([name]) => name === field)?.[1]
}
