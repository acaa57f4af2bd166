/*
 * Checks the count on the running low card against a test shop, from stock moves and reorder
 * levels through to the text on the screen.
 */
import { screen } from '@testing-library/react'
import { expect, it } from 'vitest'
import { moveStock, type MoveType } from '#server/core/stock/stock'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { RunningLow } from './RunningLow'

// Puff is sold without ever being stocked and ends at -12; Sugar has 20 less 18, so 2 are left.
// Only Sugar may count, though Puff is lower.
it('counts what can be ordered, and not what the shop bakes itself', async () => {
  const { shop, make } = await openShop('restaurant', '2026-12-22T06:00:00Z')
  const move = async (name: string, ...moves: [MoveType, number][]) => {
    const { id: productId } = await make('/products', { name, hsnCode: '1905' })
    for (const [type, pieces] of moves) {
      // Stock is kept in thousandths: 12 pieces sold are -12000.
      moveStock(shop, { productId, type, millis: pieces * 1000, movedOn: '2026-12-20' })
    }
  }
  await move('Puff', ['SALE', -12])
  await move('Sugar', ['OPENING', 20], ['SALE', -18])
  showScreen(<RunningLow onPress={() => {}} />)
  expect(await screen.findByText('1 item to reorder')).toBeTruthy()
})

// The grid makes sizes S and L, and neither has any stock. The level is set on the article and
// shared by the curve, so the card must say 1 and not 2.
it('counts an article once, of which two sizes are sold out', async () => {
  const { send, make } = await openShop('garments', '2026-12-22T06:00:00Z')
  const { id } = await make('/products', { name: 'Frock', hsnCode: '6204' })
  await send(`POST /products/${id}/variants/grid`, { sizes: ['S', 'L'], colours: [] })
  const levels = { reorderLevel: '20', sizeCurve: 'S:1, L:1' }
  await send(`PUT /inventory/reorder/articles/${id}`, levels)
  showScreen(<RunningLow onPress={() => {}} />)
  expect(await screen.findByText('1 item to reorder')).toBeTruthy()
})
