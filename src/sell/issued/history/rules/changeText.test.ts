/*
 * Checks the sentences that changeText builds, one case for each kind of field and value. The
 * phrases are passed in as plain English functions, so the expected texts depend neither on their
 * translation nor on a date format.
 */
import { expect, it } from 'vitest'
import { changeText } from './changeText'

const words = {
  line: (line: string, label: string) => `Line ${line} · ${label}`,
  changed: (label: string) => `${label} changed`,
  // Cuts the day of the month out of the text, so the result does not hang on a time zone.
  day: (day: string) => `day ${day.slice(8, 10)}`,
}

it('says a change in plain words', () => {
  // Covers both ways to name a field: from the lists, and from the key itself when no list has it.
  // The constructor case makes sure that names every object inherits are not taken for labels.
  const cases: [field: string, from: unknown, to: unknown, text: string][] = [
    ['subtotalPaise', 1200, 1500, 'Subtotal: ₹12.00 → ₹15.00'],
    ['gstRateBps', 1200, 1800, 'GST rate: 12% → 18%'],
    ['lines[2].quantity', '3', '4', 'Line 2 · Quantity: 3 → 4'],
    ['lines[4]', null, { quantity: '1' }, 'Line 4 · Item: — → a line'],
    ['lines[1].productId', 'p1', 'p2', 'Line 1 · Item changed'],
    ['contactId', 'c1', 'c2', 'Party changed'],
    ['status', 'ISSUED', 'CANCELLED', 'Status: Issued → Cancelled'],
    ['dueDate', '', '2026-09-20T00:00:00.000Z', 'Due date: — → day 20'],
    ['source', 'UPI', 'CASH', 'Mode: UPI → Cash'],
    ['isLocked', false, true, 'Locked: No → Yes'],
    ['lines[1].serialNumbers', null, ['35-1', '35-2'], 'Line 1 · Serial / IMEI: — → 35-1, 35-2'],
    // As the form of a jeweller names its boxes, and of a garage.
    ['lines[1].purity', '22K', '18K', 'Line 1 · Purity: 22K → 18K'],
    ['lines[1].metal', 'GOLD', 'SILVER', 'Line 1 · Metal: Gold → Silver'],
    ['lines[1].netWt', '10.5', '10.25', 'Line 1 · Net weight (g): 10.5 → 10.25'],
    ['vehicleRegNo', 'GJ01AB1234', 'GJ01AB1243', 'Vehicle no.: GJ01AB1234 → GJ01AB1243'],
    // Fields that nobody has named yet.
    ['freightOutPaise', 0, 500, 'Freight out: ₹0.00 → ₹5.00'],
    ['constructor', 'a', 'toString', 'Constructor: a → toString'],
  ]
  for (const [field, from, to, text] of cases) {
    expect(changeText(field, from, to, words)).toBe(text)
  }
})
