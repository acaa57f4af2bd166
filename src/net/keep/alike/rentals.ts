/*
 * Declares the desk of a hirer of chairs: start makes a customer, two service items and the stock
 * of one of them, and the deeds follow a rental from the order to the return. The keys of ids are
 * the names after the dollar signs in the bodies. The money fits together: of 900 rupees taken as
 * deposit, 300 go for damage and 600 are given back.
 */
import type { Desk } from './desk'

const OPEN = '/rentals?page=1&limit=50&status=open'
/**
 * The return names this list because the deed before it sets the status to OUT. Its counts add up
 * to the chairs ordered: 8 back + 1 damaged + 0 missing = 9.
 */
const OUT = '/rentals?page=1&limit=50&status=OUT'

/** A tent house. */
export const rentals: Desk = {
  trade: 'services',
  async start({ make, send }) {
    const asha = { displayName: 'Asha Rao', phone: '9825012345', stateCode: '24' }
    // Both items share the tax rate of 1800 basis points, 18 percent, and differ in name and price
    // only.
    const service = (name: string, sellingPricePaise: number) =>
      make('/service-items', {
        name,
        sacCode: '997319',
        sellingPricePaise,
        defaultGstRateBps: 1800,
      })
    // The awaits run one after the other from top to bottom, so the contact is there before the
    // items.
    const ids = {
      asha: (await make('/contacts', asha)).id,
      chair: (await service('Chair', 10_00)).id,
      labour: (await service('Labour', 400_00)).id,
    }
    // The path needs the chair's id, so this comes after ids. Labour gets no stock.
    await send(`PUT /rentals/stock/${ids.chair}`, { ownedQty: '500', depositPaise: 5_00 })
    return ids
  },
  reads: [
    OPEN,
    '/rentals/{id}',
    OUT,
    '/rentals?page=1&limit=50',
    '/rentals/{id}',
    '/rentals?page=1&limit=50&status=RETURNED',
    '/rentals?page=1&limit=50&status=CANCELLED',
    '/rentals/due-back',
  ],
  deeds: [
    [
      'POST /rentals',
      {
        contactId: '$asha',
        rateBasis: 'DAY',
        graceHours: 0,
        outAt: '2026-12-22T16:00:00+05:30',
        dueBackAt: '2026-12-24T16:00:00+05:30',
        lines: [{ serviceItemId: '$chair', quantity: '9', vendorName: 'Shah Tents' }],
        chargeLines: [{ serviceItemId: '$labour', quantity: '1' }],
      },
    ],
    [
      'PATCH /rentals/{id}',
      { siteAddress: 'Town hall', lines: [{ serviceItemId: '$chair', quantity: '9' }] },
      [OPEN],
    ],
    ['POST /rentals/{id}/deposit', { amountPaise: 900_00, source: 'CASH' }, [OPEN]],
    ['POST /rentals/{id}/advance', { amountPaise: 200_00, source: 'UPI' }, [OPEN]],
    ['POST /rentals/{id}/photos', { imageDataUrl: 'data:image/png;base64,iVBORw0KGgo=' }, [OPEN]],
    ['POST /rentals/{id}/status', { status: 'OUT' }, [OPEN]],
    [
      'POST /rentals/{id}/return',
      {
        lines: [{ back: '8', damaged: '1', missing: '0' }],
        damageRecoveryPaise: 300_00,
        extraLines: [{ serviceItemId: '$labour', quantity: '1', unitPricePaise: 150_00 }],
      },
      [OUT],
    ],
    [
      'POST /rentals/{id}/return-deposit',
      { amountPaise: 600_00, source: 'CASH' },
      ['/rentals?page=1&limit=50'],
    ],
  ],
  later: ['number', 'depositAskedPaise', 'billedQuantity', 'paymentId', 'voucher'],
}
