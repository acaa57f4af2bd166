/*
 * Checks what the till is told about a tagged piece before payment, with the tag lookup mocked to
 * give one answer or fail. A null stands for no objection, which is also the outcome when the
 * lookup fails.
 */
import { expect, test, vi } from 'vitest'
import { piecesProblem } from './piecesProblem'
import { getOrnamentTagByNo, type RegisterTag } from './tags/client'

vi.mock('./tags/client')

const piece = (more: Partial<RegisterTag>) => ({ tagNo: 'R1', status: 'IN_STOCK', ...more })
const approval = { away: 'ON_APPROVAL', holderName: 'Farida', holderId: 'farida' } as const

test.each([
  ['in its tray', piece({}), null],
  [
    'sold a minute ago',
    piece({ status: 'SOLD', soldOnBill: 'INV/7' }),
    /already sold on bill INV\/7/,
  ],
  ['with another customer', piece(approval), /^On approval with Farida/],
  ['with the buyer', piece({ ...approval, holderId: 'anil' }), null],
  ['nobody knows where', new Error('offline'), null],
])('before a customer pays for a piece that is %s', async (_where, answer, told) => {
  // The first line has no trade fields and must be passed over, so one mocked answer is enough.
  const lines = [{}, { tradeFields: { tagNo: 'R1' } }]
  const asked = answer instanceof Error ? Promise.reject(answer) : Promise.resolve(answer)
  vi.mocked(getOrnamentTagByNo).mockReturnValueOnce(asked as Promise<RegisterTag>)
  const problem = await piecesProblem(lines, 'anil')
  if (told) expect(problem).toMatch(told)
  else expect(problem).toBeNull()
})
