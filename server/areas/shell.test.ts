/*
 * Checks that consent belongs to one user: the owner's answer does not show for the cashier of the
 * same shop, and withdrawing it turns it to false.
 */
import { expect, test } from 'vitest'
import { seedShop } from '../demo/seedShop'
import { testServer } from '../frame/testServer'
import { AREAS } from './table'

test('each person agrees for himself, and can take it back', async () => {
  const { database, join } = testServer(AREAS)
  const shop = seedShop(database, 'kirana')
  const [owner, cashier] = [join(shop, 'owner'), join(shop, 'staff')]
  const agrees = async ({ send }: typeof owner) =>
    (await send<{ state: { granted: boolean }[] }>('GET /consent')).data.state.map(
      ({ granted }) => granted,
    )
  await owner.send('PUT /consent', { purposeCode: 'AI_PROCESSING', granted: true })
  // The cashier has not answered, so that list is empty; false stands for an answer that was taken
  // back.
  expect([await agrees(owner), await agrees(cashier)]).toEqual([[true], []])
  await owner.send('PUT /consent', { purposeCode: 'AI_PROCESSING', granted: false })
  expect(await agrees(owner)).toEqual([false])
  const unknown = await owner.send('PUT /consent', { purposeCode: 'ANYTHING', granted: true })
  expect(unknown.status).toBe(400)
})
