/*
 * Finds out whether cost prices leak to staff by changing them and looking for answers that change
 * with them. For each trade, a staff member gets every box but those that may show costs, and all
 * answers are gathered before and after the costs are raised. Any answer whose text differs
 * depends on a cost.
 */
import { expect, test } from 'vitest'
import { GRID_BOXES } from '#/settings/team/rules/accessGrid'
import { askAll } from '../demo/askAll'
import { seedShop } from '../demo/seedShop'
import { TRADES } from '../demo/trades'
import { chooseAccess } from '../frame/access'
import { testServer } from '../frame/testServer'
import { AREAS } from './table'

/** The books show them, and so do the logs of what was done. */
const SHOWS_COSTS = /^(reports|purchases|accounting|security)\./

const DAYS = 'from=2026-04-01&to=2027-03-31&date=2026-12-22&day=2026-12-22&month=2026-12'

/**
 * Costs are multiplied by 7 wherever they are kept: on records, stock moves and averages. A cost
 * of 5000 becomes 35000, and 0 stays 0. The last statement moves one product's time of change on
 * by a millisecond.
 */
const DEARER = `
  UPDATE records SET data = json_set(data, '$.purchasePricePaise', 7 * json_extract(data, '$.purchasePricePaise'))
    WHERE json_extract(data, '$.purchasePricePaise') > 0;
  UPDATE stock_moves SET cost_paise = 7 * cost_paise;
  UPDATE stock_averages SET paise = 7 * paise;
  UPDATE records SET updated_at = strftime('%Y-%m-%dT%H:%M:%fZ', updated_at, '+0.001 seconds')
    WHERE id = (SELECT id FROM records WHERE kind = 'product' ORDER BY updated_at DESC LIMIT 1);
`

/** Dearer goods were changed, and what was made of them is worked out anew, so that the list of changes ends later. */
const withoutTimes = (name: string, value: unknown): unknown =>
  ['nextCursor', 'updatedAt', 'deletedAt'].includes(name) ? undefined : value

test.each(TRADES)(
  'no answer tells the staff of a shop of the trade %s what its goods cost',
  async (trade) => {
    const { database, join } = testServer(AREAS)
    const shop = seedShop(database, trade)
    const staff = join(shop, 'staff')
    const boxes = GRID_BOXES.filter((box) => !SHOWS_COSTS.test(box))
    chooseAccess(shop, staff.id, { boxes })

    const told = async () =>
      new Map(
        [...(await askAll(staff.send, { query: DAYS }))].map(([way, data]) => [
          way,
          JSON.stringify(data, withoutTimes),
        ]),
      )
    const before = await told()
    database.script(DEARER)
    const after = await told()
    // Without this, a run that gathered hardly any answers would pass.
    expect(before.size).toBeGreaterThan(100)
    // Collects the names of the answers that differ, so a failure lists them.
    expect([...before].flatMap(([way, said]) => (after.get(way) === said ? [] : [way]))).toEqual([])
  },
)
