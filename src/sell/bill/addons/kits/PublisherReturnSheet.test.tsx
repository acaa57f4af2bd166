/*
 * Drives the return sheet through one round in which a book is drafted whole, one is refused and
 * one is drafted in part, and checks which quantities stay typed. Both calls to the server are
 * replaced by spies, so the answers are fixed.
 */
import { screen, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { api } from '#/net/client'
import { PublisherReturnSheet } from './PublisherReturnSheet'

/**
 * Nine can go back, so the 2 typed below passes the sheet's own check.
 */
const book = (productId: string, name: string) => ({
  productId,
  name,
  publisher: 'Sunrise',
  onHand: '9',
  returnable: '9',
  supplier: null,
})

it('keeps the quantity of a refused book, and of no book that is already drafted', async () => {
  await openShop('retail')
  vi.spyOn(api, 'get').mockResolvedValue({
    items: [book('a', 'Algebra'), book('b', 'Botany'), book('c', 'Civics')],
  })
  // Civics is the case to watch: it has an error, yet one of its two was drafted.
  vi.spyOn(api, 'post').mockResolvedValue({
    items: [
      { productId: 'a', returned: '2', error: null },
      { productId: 'b', returned: '0', error: 'The purchase bill is locked.' },
      { productId: 'c', returned: '1', error: 'Only one could be drafted.' },
    ],
  })
  const user = showScreen(<PublisherReturnSheet onClose={() => {}} onMade={() => {}} />)
  const box = (name: string) =>
    screen.findByLabelText<HTMLInputElement>(`Books of ${name} going back`)
  for (const name of ['Algebra', 'Botany', 'Civics']) await user.type(await box(name), '2')
  await user.click(screen.getByText('Make draft returns'))
  await screen.findByText('Botany: The purchase bill is locked.')
  // Boxes are looked up afresh at each try, since the list is read again after the answer.
  await waitFor(async () => expect((await box('Botany')).value).toBe('2'))
  expect((await box('Algebra')).value).toBe('')
  // Keeping the 2 here would send back the one already drafted a second time.
  expect((await box('Civics')).value).toBe('')
})
