/*
 * Compares the assistant and counter boxes of three members before and after keepMemberBoxes runs
 * once.
 */
import { expect, test } from 'vitest'
import { testShop } from '../../demo/testShop'
import { accessOf, chooseAccess } from '../../frame/access'
import { keepMemberBoxes } from './memberBoxes'

test('whoever is there keeps the assistant, and the counter where they make bills, whatever their role becomes', () => {
  const { shop, database, join } = testShop()
  const [asha, viewer, meena] = [
    join(shop, 'staff'),
    join(shop, 'viewer'),
    join(shop, 'staff', 'm'),
  ]
  chooseAccess(shop, asha.id, { boxes: ['billing.write'] })
  // Her ticked list lacks billing.write, so the step adds ai.read to it and no pos.read.
  chooseAccess(shop, meena.id, { boxes: ['catalog.read'] })
  const held = () =>
    [accessOf(shop, asha.id, 'staff'), accessOf(shop, viewer.id, 'viewer')]
      .concat(accessOf(shop, meena.id, 'staff'))
      .map(({ boxes }) => boxes.filter((box) => box === 'ai.read' || box === 'pos.read'))
  expect(held()).toEqual([[], [], []])
  keepMemberBoxes(database)
  expect(held()).toEqual([['pos.read', 'ai.read'], ['ai.read'], ['ai.read']])
  // The viewer had no ticked list, so ai.read was stored beside the role's own boxes. Asked as
  // staff, the role still brings billing.write.
  expect(accessOf(shop, viewer.id, 'staff').boxes).toContain('billing.write')
})
