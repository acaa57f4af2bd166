/*
 * Drives the alert settings screen against a test shop: edits go on while offline, a malformed
 * time blocks saving, and the stored preferences are compared at the end. A second case opens the
 * screen as staff and expects the refusal text.
 */
import { screen, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { preferencesOf } from '#server/core/messages/preferences'
import { setSession } from '#/net/session'
import { AlertSettingsScreen } from './AlertSettingsScreen'

/**
 * `vi.mock` is lifted above the imports, so the function that its factory uses has to be hoisted
 * as well.
 */
const alert = vi.hoisted(() => vi.fn<(title: string) => void>())
vi.mock('#/platform/alert', () => ({ alert }))

it('changes who hears what, also while the line is gone, and saves it once it is back', async () => {
  const { shop, goOffline, goOnline } = await openShop()
  const user = showScreen(<AlertSettingsScreen onBack={vi.fn<() => void>()} />)
  await user.click(await screen.findByRole('switch', { name: 'Remind customers who owe money' }))
  await goOffline()
  await user.click(screen.getByText('WhatsApp'))
  // Pressed twice on purpose: the first press takes "in_app" off, the second puts it back at the
  // end, hence the order expected below.
  await user.click(screen.getByText('In the app'))
  await user.click(screen.getByText('In the app'))
  const from = screen.getByLabelText('From')
  await user.type(from, '24:00')
  await screen.findByText('Use HH:MM')
  const save = screen.getAllByRole('button', { name: 'Save' })[0]!
  await goOnline()
  // The connection is back by now, so it is the time "24:00" that keeps the button disabled.
  expect(save).toHaveProperty('disabled', true)
  await user.clear(from)
  await user.type(from, '21:30')
  await user.click(save)
  await waitFor(() => expect(alert).toHaveBeenLastCalledWith('Saved'))
  expect(preferencesOf(shop)).toMatchObject({
    receivableRemindersEnabled: true,
    channels: ['whatsapp', 'in_app'],
    quietHoursStart: '21:30',
    quietHoursEnd: null,
  })
})

it('says to a cashier whom to ask', async () => {
  const { shop, join } = await openShop()
  await setSession(join(shop, 'staff').token, 'for tests')
  showScreen(<AlertSettingsScreen onBack={vi.fn<() => void>()} />)
  await screen.findByText("Your role cannot change the shop's alert settings. Ask the owner.")
})
