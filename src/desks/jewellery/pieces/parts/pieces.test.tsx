/*
 * Types tag numbers into the new memo screen as a barcode reader does, each ended by Enter, and
 * follows them until the memo is sent. The shop is seeded with one product, one customer and the
 * tags R1 to R3, and synced before the screen opens.
 */
import { screen, waitFor } from '@testing-library/react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { syncNow } from '#/store/sync/syncNow'
import { memos } from '../client'
import { NewMemo } from './NewMemo'

it('lists each tag that a barcode reader types, and sends none that is not listed', async () => {
  const { make, send } = await openShop('jewellery')
  const { id: productId } = await make('/products', {
    name: 'Ring',
    hsnCode: '7113',
    unit: 'PCS',
    defaultGstRateBps: 300,
    sellingPricePaise: 100,
    tradeFields: { metal: 'GOLD', purity: '22K' },
  })
  await make('/contacts', { displayName: 'Meena' })
  const tags = ['R1', 'R2', 'R3'].map((tagNo) => ({ tagNo, netWt: '4' }))
  await send('POST /jewellery/tags', { productId, tags })
  await syncNow()
  const user = showScreen(<NewMemo />)
  await user.click(screen.getByText('Choose customer'))
  await user.click(await screen.findByText('Meena'))

  const box = () => screen.getByLabelText('Tag no. (from the tag register)')
  await user.type(box(), 'r1{Enter}r2{Enter}r9{Enter}')
  await screen.findByText('Tag R9 is not in the tag register.')
  await screen.findByText('R9 is not on the list yet. Add it, or take it out.')
  await user.click(screen.getByRole('button', { name: 'Remove R9' }))
  // Without Enter the number only waits in the box, and the screen must name it all the same.
  await user.type(box(), 'r3')
  await screen.findByText('R3 is not on the list yet. Add it, or take it out.')
  await user.type(box(), '{Enter}')
  await screen.findByText('Ring R3')
  await user.click(screen.getByRole('button', { name: 'Send on approval' }))
  // Three lines are R1, R2 and R3: the removed R9 left nothing behind.
  await waitFor(async () => expect((await memos()).items[0]?.lines).toHaveLength(3))
})
