import { indiaDay } from '#/billing/indiaDay'
import { purgeAtMs, RECYCLE_BIN_RETENTION_DAYS } from '#/settings/data/bin/rules/retention'
import type { BinEntity } from '#/settings/data/tools/rules/entityLabel'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { PARTIES_ON_BILLS, valuesOf } from '../books/heads'
import { ALL_DAYS } from '../books/voucher'
import { merged } from '../merging/merged'
import { withoutNamed } from '../merging/named'
import { BIN_KINDS, type Deletable, deletedAtOf, recordsIn } from './kinds'
import { listedAlready } from './listedAlready'

interface Deleted {
  entity: BinEntity
  id: string
  label: string
  createdAt: string
  deletedAt: string
  openingBalancePaise: number | null
}

const deletedIn = (shop: Shop, entity: BinEntity): Deleted[] =>
  recordsIn(shop, entity)
    .list({ where: { isActive: false } })
    .map((record: Saved<Deletable>) => ({
      entity,
      id: record.id,
      label: record.displayName ?? record.name ?? '',
      createdAt: record.createdAt,
      deletedAt: deletedAtOf(record),
      openingBalancePaise: record.openingBalancePaise ?? null,
    }))

/** Items that ever moved, and parties on bills. Indexes know them, so that hardly anything is looked for in all records. */
const inBooks = (shop: Shop, ids: readonly string[]): Set<string> =>
  new Set(
    [
      ...shop.whole.rows<{ id: string }>(
        `SELECT value AS id FROM json_each(:ids) AS old
         WHERE EXISTS (SELECT 1 FROM stock_moves WHERE business_id = :business
             AND product_id = old.value AND document_id IS NOT 'opening:' || old.value)
           OR (SELECT sum(millis) FROM stock_moves
             WHERE business_id = :business AND product_id = old.value) <> 0`,
        { ids: JSON.stringify(ids) },
      ),
      ...shop.whole.rows<{ id: string }>(PARTIES_ON_BILLS, valuesOf(ALL_DAYS)),
    ].map(({ id }) => id),
  )

/** Of what was deleted so many days ago, all that no bill and no register uses. */
function unused(shop: Shop, deleted: readonly Deleted[], days: number): Set<string> {
  const old = deleted.filter(
    ({ entity, deletedAt }) =>
      !BIN_KINDS[entity].stays && purgeAtMs(Date.parse(deletedAt), days) <= shop.db.now(),
  )
  if (old.length === 0) return new Set()
  const used = inBooks(
    shop,
    old.map(({ id }) => id),
  )
  const left = old.filter(
    // A phone that has not heard of a merge still sends what belongs to the kept record.
    ({ id, openingBalancePaise }) =>
      !used.has(id) && !openingBalancePaise && !merged(shop).find(id),
  )
  const first = left.map(({ createdAt }) => createdAt).toSorted()[0]
  return withoutNamed(shop, new Set(left.map(({ id }) => id)), first)
}

/** The newest first. What no bill and no register uses leaves the list after 30 days. */
export function binOf(shop: Shop, entities: readonly BinEntity[]) {
  const deleted = entities.flatMap((entity) => deletedIn(shop, entity))
  const gone = unused(shop, deleted, RECYCLE_BIN_RETENTION_DAYS)
  const twinOf = entities.includes('contacts') ? listedAlready(shop) : () => null
  return deleted
    .filter(({ id }) => !gone.has(id))
    .toSorted((a, b) => b.deletedAt.localeCompare(a.deletedAt))
    .map(({ entity, id, label, deletedAt }) => ({
      entity,
      id,
      label,
      deletedAt,
      listedAlready: entity === 'contacts' ? twinOf(id) : null,
    }))
}

/** It waits as long again: a phone may have brought it back on the last day, without a connection. */
const ERASED_AFTER_DAYS = 2 * RECYCLE_BIN_RETENTION_DAYS

interface Sweep {
  day: string
}

/** Once a day, since all of a shop's records are read for it. */
export function eraseOld(shop: Shop): void {
  const sweeps = shop.records<Sweep>('binSweep')
  const day = indiaDay(shop.db.now())
  if (sweeps.find(shop.id)?.day === day) return
  sweeps.put(shop.id, { day }, { day })
  const deleted = (Object.keys(BIN_KINDS) as BinEntity[]).flatMap((one) => deletedIn(shop, one))
  const erased = unused(shop, deleted, ERASED_AFTER_DAYS)
  if (erased.size === 0) return
  const ids = JSON.stringify([...erased])
  // With its picture, its levels and whatever else is kept by its id. All at once: no index knows the id alone.
  for (const [table, id] of [
    ['records', 'id'],
    ['stock_moves', 'product_id'],
    ['stock_batches', 'product_id'],
  ]) {
    shop.run(
      `DELETE FROM ${table} WHERE business_id = :business AND ${id} IN (SELECT value FROM json_each(:ids))`,
      { ids },
    )
  }
}
