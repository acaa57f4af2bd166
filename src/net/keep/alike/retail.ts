/*
 * Declares the desk of a shop that lends out water cans against a deposit. start makes one
 * customer who already holds two cans and another who holds none, and the deeds then give, take
 * back, keep and void.
 */
import type { Desk } from './desk'

/**
 * The deeds send $kavita from here unless a contactId after the spread replaces it.
 */
const CAN = { contactId: '$kavita', containerName: 'Water can', onDate: '2026-12-22' }

export const empties: Desk = {
  trade: 'retail',
  async start({ make }) {
    const { id: kavita } = await make('/contacts', { displayName: 'Kavita Tea Stall' })
    // 300 rupees for two cans are 150 each, the same as in the moves among the deeds.
    const given = { ...CAN, contactId: kavita, kind: 'GIVE', qty: 2, depositPaise: 300_00 }
    await make('/empties/moves', given)
    return { kavita, ravi: (await make('/contacts', { displayName: 'Ravi' })).id }
  },
  reads: [
    '/empties/summary',
    '/empties/holdings?page=1',
    '/empties/moves?page=1',
    '/empties/moves?page=1&contactId=$kavita',
  ],
  deeds: [
    ['POST /empties/moves', { ...CAN, kind: 'GIVE', qty: 3, depositPaise: 450_00 }],
    // Typed by somebody else.
    [
      'POST /empties/moves',
      { ...CAN, containerName: 'water  can', kind: 'RETURN', qty: 1, depositPaise: 150_00 },
    ],
    [
      'POST /empties/moves',
      { ...CAN, kind: 'KEEP', qty: 1, depositPaise: 150_00, keepAs: 'PENALTY' },
    ],
    ['POST /empties/moves/{id}/void', { reason: 'Found again' }, ['/empties/moves?page=1']],
    [
      'POST /empties/moves',
      { ...CAN, contactId: '$ravi', kind: 'GIVE', qty: 1, depositPaise: 150_00 },
    ],
  ],
  later: ['paymentId', 'releases', 'review'],
}
