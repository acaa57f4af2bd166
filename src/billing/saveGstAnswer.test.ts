/*
 * Saves an answer on a stored item and checks both effects: the rate on the item, and its mark as
 * unanswered taken away.
 */
import { beforeEach, expect, it } from 'vitest'
import { database } from '../store/database'
import { addProduct } from '../store/writes/items'
import { itemsNeedingGstAnswer, markNeedsGstAnswer } from './gstAnswers'
import { saveGstAnswer } from './saveGstAnswer'

beforeEach(() => database.reset())

it('gives the item the rate of its answer, and owes no more', async () => {
  const rice = await addProduct({
    name: 'Rice',
    hsnCode: '1006',
    unit: 'KGS',
    sellingPricePaise: 6000,
    gstRateBps: 500,
  })
  await markNeedsGstAnswer(rice.id, true)
  await markNeedsGstAnswer('another', true)
  await saveGstAnswer(rice, { variant: 'loose', label: 'Loose', rateBps: 500, exempt: true })
  // Exempt wins over the 500 basis points that the option names, so the item's own rate is 0.
  expect([rice.gstVariant, rice.ownGstRateBps, rice.syncState]).toEqual(['loose', 0, 'pending'])
  // Only the answered item loses its mark.
  expect([...(await itemsNeedingGstAnswer())]).toEqual(['another'])
})
