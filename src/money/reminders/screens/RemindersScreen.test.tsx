/*
 * Runs the reminders screen against a test shop with two overdue customers, of whom only one has
 * an email address. One test sends to everybody at once; the other makes a rule and follows its
 * reminder through the queue until it is sent. The platform alert is replaced by a mock, so
 * questions are answered by calling the handler of their last button, and results are read from
 * the last call.
 */
import { screen, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { savePreferences } from '#server/core/messages/preferences'
import type { AlertButton } from '#/platform/alert'
import { RemindersScreen } from './RemindersScreen'

/**
 * vi.mock is lifted above the imports, so the mock it hands out has to be created with vi.hoisted
 * to exist by then.
 */
const alert = vi.hoisted(() =>
  vi.fn<(title: string, message?: string, buttons?: readonly AlertButton[]) => void>(),
)
vi.mock('#/platform/alert', () => ({ alert }))

/** Presses the last button of the question that stands open. */
const agree = () => alert.mock.lastCall?.[2]?.at(-1)?.onPress?.()
/**
 * Looks at the latest alert only, and waits because the alert comes after an answer from the
 * server.
 */
const told = (title: string) => waitFor(() => expect(alert.mock.lastCall?.[0]).toBe(title))

/**
 * Each customer gets one issued bill of ₹100.00 (100_00 paise, no GST), which makes the ₹200.00 in
 * the first test. Reminders are turned on and consent is not required, so the missing email is
 * what sets Kiran apart.
 */
async function openWithDues() {
  const server = await openShop('kirana', '2026-11-14T06:00:00Z')
  const { make, send, shop } = server
  savePreferences(shop, {
    receivableRemindersEnabled: true,
    customerReminderConsentRequired: false,
  })
  const { id: productId } = await make('/products', {
    name: 'Oil',
    hsnCode: '1507',
    sellingPricePaise: 100_00,
    defaultGstRateBps: 0,
  })
  // Kiran's entry has no second element, so email is undefined.
  for (const [displayName, email] of [['Asha', 'asha@example.com'], ['Kiran']]) {
    const { id: contactId } = await make('/contacts', { displayName, email, phone: '9825010011' })
    const lines = [{ productId, quantity: '1' }]
    const { id } = await make('/invoices', {
      contactId,
      invoiceDate: '2026-11-01T06:00:00Z',
      lines,
    })
    await send(`POST /invoices/${id}/issue`, {})
  }
  const user = showScreen(
    <RemindersScreen onBack={vi.fn<() => void>()} onAlertSettings={vi.fn<() => void>()} />,
  )
  return { ...server, user }
}

// Two customers owe money but the button counts 1, as Kiran is blocked. After the reload Asha
// counts as reminded today, the count falls to 0 and the button is disabled.
it('reminds all who are overdue once a day, and says who cannot be reached', async () => {
  const { user } = await openWithDues()
  await screen.findByText('2 parties owe ₹200.00 past the due date')
  await screen.findByText('No email on the party')
  await user.click(screen.getByText('Send 1 reminders'))
  agree()
  await told('Queued')
  expect(alert.mock.lastCall?.[1]).toMatch(/^1 messages are on their way/)
  await screen.findByText(/Reminded today$/)
  const again = await screen.findByRole('button', { name: 'Send 0 reminders' })
  expect(again.getAttribute('aria-disabled')).toBe('true')
})

it('makes a rule, checks who is due by it, sends, and stops what still waits', async () => {
  const { user } = await openWithDues()
  await user.click(screen.getByText('Rules'))
  await user.click(await screen.findByText('+ Add a rule'))
  await user.click(screen.getByText('Before due'))
  const days = screen.getByLabelText('Days')
  // An emptied field is read as 0 days, which is outside the allowed range. The 3 typed later
  // follows that 0, and "03" is read as 3. The field stays mounted in between because neither
  // "Before due" nor "After due" hides it.
  await user.clear(days)
  await screen.findByText('Days must be 1 to 180')
  await user.click(screen.getByText('After due'))
  await user.type(days, '3')
  await user.click(screen.getByText('Email'))
  // A new rule starts switched off, so it has to be turned on before saving.
  await user.click(screen.getByRole('switch'))
  await user.click(screen.getByText('Save rules'))
  await told('Saved')

  await user.click(screen.getByText('Queue'))
  // Saving a rule queues nothing by itself; the check below does.
  await screen.findByText('Nothing queued')
  await user.click(screen.getByText('Check who is due'))
  await told('1 queued, 1 skipped')
  expect(alert.mock.lastCall?.[1]).toBe(
    'Nothing has been sent yet.\n\n1 × Skipped — customer has no email',
  )
  await screen.findByText('Waiting — not sent yet')
  await user.click(screen.getByText('Send due now'))
  agree()
  await told('Send run finished')
  expect(alert.mock.lastCall?.[1]).toBe('1 of 1 sent.')
  // The number on the chip comes from the reloaded counts, so finding it also waits for the
  // refresh after sending.
  await user.click(await screen.findByText('Sent 1'))
  await screen.findByText(/^Namaste Asha, ₹100\.00 on bill/)
  expect(screen.queryByText(/^Namaste Kiran/)).toBeNull()
})
