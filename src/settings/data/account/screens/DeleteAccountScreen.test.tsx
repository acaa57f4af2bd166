/*
 * Runs the deletion of a business from the button on the screen through to the test server's
 * database and the phone's own store. `openDeletion` builds the shop, requests and types the code
 * and the business name, and hands back `pressDelete` and `isThere`; the tests then differ in what
 * happens to the request itself. The mocked `alert` stands in for the phone's dialog, so its
 * recorded calls are both what the person reads and the way to press a button in it.
 */
import { screen, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { businessOf } from '#server/core/business/business'
import { setOutbox } from '#server/core/alerts/outbox'
import { createSession } from '#/auth/session/createSession'
import type { AlertButton } from '#/platform/alert'
import { customers } from '#/store/database'
import { deviceUnsynced } from '#/store/owner/unsynced'
import { addCustomer } from '#/store/writes/parties'
import { DeleteAccountScreen } from './DeleteAccountScreen'

/**
 * Hoisted because `vi.mock` is lifted above the imports, and its factory needs this function to
 * exist by then.
 */
const alert = vi.hoisted(() => vi.fn<(...shown: [string, string, AlertButton[]?]) => void>())
vi.mock('#/platform/alert', () => ({ alert }))
vi.mock('#/auth/useAuth', () => ({ useAuth: () => createSession().methods }))

/** An owner with the code for deleting the shop, on a phone with a customer that the server refuses. */
async function openDeletion() {
  const { shop, owner, database } = await openShop()
  database.run(`UPDATE users SET email = 'owner@example.in' WHERE id = :id`, { id: owner.id })
  let code = ''
  // Must be in place before the button is pressed, since the code is caught from the outgoing
  // text: the first six digits in a row, or an empty string when there are none.
  setOutbox((_, text) => {
    code = /\d{6}/.exec(text)?.[0] ?? ''
  })
  await addCustomer({ name: 'Asha' })
  // The server takes no such state.
  await addCustomer({ name: 'Refused', stateCode: '2' })
  const user = showScreen(<DeleteAccountScreen mode="business" onBack={() => {}} />)
  await user.click(await screen.findByText('Send a code to my email'))
  await user.type(await screen.findByLabelText('Code from your email'), code)
  const { legalName, tradeName } = businessOf(shop)
  await user.type(screen.getByLabelText(/^Type the business name/), tradeName || legalName)

  // Asks the server's table and not the screen, so a wrong message cannot pass for a deletion.
  const isThere = () =>
    database.row('SELECT 1 FROM members WHERE business_id = :id', { id: shop.id }) !== undefined
  async function pressDelete() {
    alert.mockClear()
    await user.click(screen.getByRole('button', { name: 'Delete my business' }))
    await waitFor(() => expect(alert).toHaveBeenCalled())
    const [, question, buttons] = alert.mock.calls[0] ?? []
    // Cleared before the answer is given, so that a test waiting for the next alert is not
    // satisfied by the question itself.
    alert.mockClear()
    // The second button is the one that goes ahead.
    buttons?.[1]?.onPress?.()
    return question
  }
  return { pressDelete, isThere }
}

it('sends what it can before a shop is deleted, names the rest, and leaves the phone free', async () => {
  const { pressDelete, isThere } = await openDeletion()
  // Two customers were added: Asha gets through before the question is put, and the one with state
  // code 2 is left as the 1.
  expect(await pressDelete()).toContain('0 bill(s) and 1 other record(s) that could not be sent')
  await waitFor(async () => expect(await customers.query().count()).toBe(0))
  expect(isThere()).toBe(false)
  expect(await deviceUnsynced()).toEqual({ bills: 0, other: 0 })
})

it('says that nothing was deleted only while the shop is still there', async () => {
  const { pressDelete, isThere } = await openDeletion()
  const answer = globalThis.fetch
  const told = async (arrives: boolean) => {
    vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
      if (init.method !== 'DELETE') return answer(url, init)
      // The request reaches the server and the shop is deleted, but the reply is lost; with
      // `arrives` false the server never hears of it. The screen sees the same TypeError in both
      // cases.
      if (arrives) await answer(url, init)
      throw new TypeError('Failed to fetch')
    })
    await pressDelete()
    await waitFor(() => expect(alert).toHaveBeenCalled())
    return [isThere(), alert.mock.calls[0]?.[1]]
  }
  // This order matters: the first call leaves the shop in place, and the second needs it there to
  // delete.
  expect(await told(false)).toEqual([true, expect.stringMatching(/Nothing has been deleted/)])
  expect(await told(true)).toEqual([false, expect.stringMatching(/, so this is not confirmed\./)])
})
