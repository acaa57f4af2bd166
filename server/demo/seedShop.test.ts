import { expect, it } from 'vitest'
import { AREAS } from '../areas/table'
import { testServer } from '../frame/testServer'
import { seedShop } from './seedShop'
import { TRADES } from './trades'

it.each(TRADES)('a demo shop of the trade "%s" can be made', (trade) => {
  const { database } = testServer(AREAS)
  expect(seedShop(database, trade).id).toBeTruthy()
})
