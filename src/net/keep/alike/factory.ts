/*
 * Describes a candle maker's desk for the tests: `start` makes the two products, and the deeds set
 * the recipe, make a run, cancel it and only then bring wax in. At 6.4 kg for 80 candles the run
 * of 200 takes 16 kg before wastage, while no stock has been entered yet.
 */
import type { Desk } from './desk'

const RUNS = '/manufacturing/production'

export const factory: Desk = {
  trade: 'manufacturing',
  async start({ make }) {
    // Candles pass null as their buying price, wax 140 rupees.
    const item = async (name: string, unit: string, purchasePricePaise: number | null) =>
      (
        await make('/products', {
          name,
          unit,
          purchasePricePaise,
          hsnCode: '3406',
          sellingPricePaise: 10_00,
        })
      ).id
    return { wax: await item('Wax', 'KGS', 140_00), candle: await item('Candle', 'PCS', null) }
  },
  reads: ['/manufacturing/boms', RUNS, '/manufacturing/production/{id}'],
  deeds: [
    [
      'PUT /manufacturing/boms',
      {
        productId: '$candle',
        outputQty: '80',
        lines: [{ productId: '$wax', quantity: '6.4', wastageBps: 250 }],
      },
    ],
    [
      'POST /manufacturing/production',
      { productId: '$candle', quantity: '200', producedOn: '2026-12-22' },
    ],
    ['POST /manufacturing/production/{id}/cancel', { reason: 'Typed twice' }, [RUNS]],
    [
      'POST /inventory/stock-entries',
      { direction: 'IN', lines: [{ productId: '$wax', quantity: '10' }] },
    ],
  ],
  later: ['number', 'lines'],
}
