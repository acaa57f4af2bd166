import { cleanup, screen, waitFor } from '@testing-library/react'
import { expect, it, onTestFinished, vi } from 'vitest'
import { pageText } from '#test/pageText'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { Desk } from '#/desks/kit/Desk'
import type { Direction, JwChallanDetail } from './client'
import { ChallanPage } from './parts/ChallanPage'

it('says of others’ goods that they go back', async () => {
  const now = '2027-02-09T05:00:00Z'
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(now) })
  onTestFinished(() => void vi.useRealTimers())
  const { make, send } = await openShop('manufacturing', now)
  const { id: contactId } = await make('/contacts', { displayName: 'Harsh Textiles' })
  /** Of 340 m, 215 are given back. */
  async function given(direction: Direction) {
    const goods = { description: 'Grey cloth', unit: 'MTR', quantity: '340' }
    const sent = { direction, contactId, goodsKind: 'INPUTS', sentOn: '2027-02-01', lines: [goods] }
    const { data } = await send<JwChallanDetail>('POST /manufacturing/jobwork', sent)
    const shell = { back: () => {}, open: () => {}, mayShow: () => true }
    const user = showScreen(
      <Desk inputs={{ name: 'jobwork' }} shell={shell}>
        <ChallanPage id={data.id} onBack={() => {}} />
      </Desk>,
    )
    const quantity = await screen.findByLabelText('Quantity')
    const save = async (typed: string) => {
      await user.clear(quantity)
      await user.type(quantity, typed)
      await user.click(screen.getByRole('button', { name: 'Save entry' }))
    }
    await save('341')
    const refused = pageText(document.body)
    await save('215')
    await waitFor(() => expect(pageText(document.body)).toContain('125'))
    return refused + pageText(document.body)
  }

  const sentOut = await given('OUT')
  expect(sentOut).toMatch(/Came back\n215[^]*Still out\n125/)
  expect(sentOut).toContain('More than is still with the job worker')
  expect(sentOut).not.toMatch(/Given back|with you/)
  cleanup()

  const cameIn = await given('IN')
  expect(cameIn).toMatch(/Given back\n215[^]*Still with you\n125/)
  expect(cameIn).toContain('More than is still with you')
  expect(cameIn).not.toMatch(/Came back|Still out|job worker’s place/)
})
