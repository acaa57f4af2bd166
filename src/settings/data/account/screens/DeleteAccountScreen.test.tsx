import { screen, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '../../../../../scripts/test/shop'
import { showScreen } from '../../../../../scripts/test/showScreen'
import { businessOf } from '../../../../../server/core/business'
import { setOutbox } from '../../../../../server/core/outbox'
import { createSession } from '../../../../auth/session/createSession'
import type { AlertButton } from '../../../../platform/alert'
import { eq } from '../../../../store/clauses'
import { customers } from '../../../../store/database'
import { addCustomer } from '../../../../store/writes/parties'
import { DeleteAccountScreen } from './DeleteAccountScreen'

const alert = vi.hoisted(() => vi.fn<(...shown: [string, string, AlertButton[]?]) => void>())
vi.mock('../../../../platform/alert', () => ({ alert }))
vi.mock('../../../../auth/useAuth', () => ({ useAuth: () => createSession().methods }))

const lost = async () => {
  throw new TypeError('Failed to fetch')
}

it('names what would be lost, and after a lost answer never says that nothing was deleted', async () => {
  const { shop, owner, database } = await openShop()
  database.run(`UPDATE users SET email = 'owner@example.in' WHERE id = :id`, { id: owner.id })
  let code = ''
  setOutbox((_, text) => {
    code = /\d{6}/.exec(text)?.[0] ?? ''
  })
  await addCustomer({ name: 'Asha' })
  await addCustomer({ name: 'Refused' })
  const user = showScreen(<DeleteAccountScreen mode="business" onBack={() => {}} />)
  await user.click(await screen.findByText('Send a code to my email'))
  await user.type(await screen.findByLabelText('Code from your email'), code)
  const { legalName, tradeName } = businessOf(shop)
  await user.type(screen.getByLabelText(/^Type the business name/), tradeName || legalName)

  const server = globalThis.fetch
  const answer = async (url: string, init: RequestInit) =>
    typeof init.body === 'string' && init.body.includes('Refused')
      ? Response.json({ success: false, error: 'No' }, { status: 422 })
      : server(url, init)
  const pressDelete = async () => {
    alert.mockClear()
    await user.click(screen.getByRole('button', { name: 'Delete my business' }))
    await waitFor(() => expect(alert).toHaveBeenCalled(), { timeout: 15_000 })
    const [, question, buttons] = alert.mock.calls[0] ?? []
    alert.mockClear()
    buttons?.[1]?.onPress?.()
    await waitFor(() => expect(alert).toHaveBeenCalled())
    return { question, told: alert.mock.calls[0]?.[1] }
  }
  const onDelete = (then: (url: string, init: RequestInit) => Promise<Response>) =>
    vi.stubGlobal('fetch', (url: string, init: RequestInit) =>
      init.method === 'DELETE' ? then(url, init) : answer(url, init),
    )

  onDelete(lost)
  const first = await pressDelete()
  expect(first.question).toContain('0 bill(s) and 1 other record(s) that could not be sent')
  expect(await customers.query(eq('sync_status', 'synced')).count()).toBe(1)
  expect(first.told).toMatch(/Nothing has been deleted: try again\.$/)

  onDelete(async (url, init) => {
    await answer(url, init)
    return lost()
  })
  expect((await pressDelete()).told).toMatch(/^The connection dropped, so this is not confirmed\./)
  expect(database.row('SELECT 1 FROM members WHERE business_id = :id', { id: shop.id })).toBe(
    undefined,
  )
})
