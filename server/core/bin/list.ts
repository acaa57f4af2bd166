import { indiaDay } from '#/billing/indiaDay'
import { purgeAtMs, RECYCLE_BIN_RETENTION_DAYS } from '#/settings/data/bin/rules/retention'
import type { BinEntity } from '#/settings/data/tools/rules/entityLabel'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { merged } from '../merged'
import { kindsNaming } from '../named'
import { onHand } from '../stock'
import { BIN_KINDS, type Deletable, deletedAtOf, recordsIn } from './kinds'
import { itemsMoved } from './move'

interface Deleted {
  entity: BinEntity
  id: string
  label: string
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
      deletedAt: deletedAtOf(record),
      openingBalancePaise: record.openingBalancePaise ?? null,
    }))

/** Of what was deleted so many days ago, all that no bill and no register uses. */
function unused(shop: Shop, deleted: readonly Deleted[], days: number): Set<string> {
  const old = deleted.filter(
    ({ entity, deletedAt }) =>
      !BIN_KINDS[entity].stays && purgeAtMs(Date.parse(deletedAt), days) <= shop.db.now(),
  )
  if (old.length === 0) return new Set()
  const naming = kindsNaming(shop, new Set(old.map(({ id }) => id)))
  const [moved, stock] = [itemsMoved(shop), onHand(shop)]
  return new Set(
    old.flatMap(({ id, openingBalancePaise }) => {
      const isUsed = naming.has(id) || moved.has(id) || stock.get(id) || openingBalancePaise
      // A phone that has not heard of a merge still sends what belongs to the kept record.
      return isUsed || merged(shop).find(id) ? [] : id
    }),
  )
}

/** The newest first. What no bill and no register uses leaves the list after 30 days. */
export function binOf(shop: Shop, entities: readonly BinEntity[]) {
  const deleted = entities.flatMap((entity) => deletedIn(shop, entity))
  const gone = unused(shop, deleted, RECYCLE_BIN_RETENTION_DAYS)
  return deleted
    .filter(({ id }) => !gone.has(id))
    .toSorted((a, b) => b.deletedAt.localeCompare(a.deletedAt))
    .map(({ entity, id, label, deletedAt }) => ({ entity, id, label, deletedAt }))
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
