/*
 * Describes a diamond dealer's desk for the tests: a parcel comes in and is sold in two parts,
 * then a polishing job is taken on. The sales of 625 and 1915 points add up to the 2540 received,
 * so nothing of the parcel is left.
 */
import type { Desk } from './desk'

/**
 * Both sales take the first parcel here, so it has to stay listed after the first of them.
 */
const STOCK = '/diamonds/parcels?status=instock'

export const diamonds: Desk = {
  trade: 'jewellery',
  async start({ make }) {
    const { id: jain } = await make('/contacts', { displayName: 'Jain Gems', stateCode: '24' })
    return { jain }
  },
  reads: [
    '/diamonds/summary',
    STOCK,
    '/diamonds/parcels/{id}',
    '/diamonds/parcels?status=sold',
    '/diamonds/parcels?status=all',
    '/diamonds/parcels/{id}',
    '/diamonds/jobs?status=all',
  ],
  deeds: [
    [
      'POST /diamonds/parcels',
      {
        kind: 'POLISHED',
        points: 2540,
        receivedOn: '2026-12-20',
        costPerCaratPaise: 21_000_00,
        sizeLabel: '+2',
      },
    ],
    [
      'POST /diamonds/parcels/{id}/sell',
      {
        contactId: '$jain',
        points: 625,
        ratePerCaratPaise: 23_400_00,
        brokerName: 'Nilesh',
        brokerBps: 100,
      },
      [STOCK],
    ],
    [
      'POST /diamonds/parcels/{id}/sell',
      { contactId: '$jain', points: 1915, ratePerCaratPaise: 23_000_00 },
      [STOCK],
    ],
    [
      'POST /diamonds/jobs',
      { contactId: '$jain', process: 'POLISHING', points: 400, ratePerCaratPaise: 900_00 },
    ],
  ],
  later: ['number'],
}
