import type { BinEntity } from '#/settings/data/tools/rules/entityLabel'
import type { AccessBox } from '#/settings/team/rules/accessGrid'
import type { Kind } from '../../frame/kinds'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'

/** What all that can be deleted has in common. */
export interface Deletable {
  name?: string
  displayName?: string
  isActive?: boolean
  deletedAt?: string | null
  openingBalancePaise?: number | null
}

interface BinKind {
  kind: Kind
  name: string
  see: AccessBox
  restore: AccessBox
  /** It stands switched off in a list of its own, where the shop looks for it next season. */
  stays?: true
}

const PARTY = { see: 'contacts.read', restore: 'contacts.delete' } as const
const ITEM = { see: 'catalog.read', restore: 'catalog.write' } as const

export const BIN_KINDS: Readonly<Record<BinEntity, BinKind>> = {
  contacts: { kind: 'contact', name: 'Party', ...PARTY },
  contact_groups: { kind: 'contactGroup', name: 'Group', ...PARTY },
  products: { kind: 'product', name: 'Item', ...ITEM },
  service_items: { kind: 'serviceItem', name: 'Service', ...ITEM, stays: true },
  price_lists: { kind: 'priceList', name: 'Price list', ...ITEM, stays: true },
}

export const binEntity = (name: string): BinEntity =>
  Object.hasOwn(BIN_KINDS, name)
    ? (name as BinEntity)
    : refuse(404, 'NOT_FOUND', 'Record not found')

export const recordsIn = (shop: Shop, entity: BinEntity): Records<Deletable> =>
  shop.records<Deletable>(BIN_KINDS[entity].kind, BIN_KINDS[entity].name)

/** What was deleted before its day was kept was last changed by that. */
export const deletedAtOf = ({ deletedAt, updatedAt }: Saved<Deletable>): string =>
  deletedAt ?? updatedAt
