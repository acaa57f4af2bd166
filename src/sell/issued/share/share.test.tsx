import { render, screen } from '@testing-library/react'
import { until } from '#test/until'
import { userEvent } from '#test/userEvent'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { beforeEach, expect, it, vi } from 'vitest'
import type { DocRef } from '../types'
import { DocActions } from './DocActions'
import { docText, fileName } from './docRef'

/**
 * Vitest moves vi.mock calls above the imports, so the record their factories use has to be
 * hoisted too.
 */
const phone = vi.hoisted(() => ({
  alerts: [] as string[],
  links: [] as string[],
  files: [] as string[],
  hasPrinting: true,
}))

vi.mock('#/platform/alert', () => ({
  alert: (title: string, text = '') => void phone.alerts.push(`${title}: ${text}`),
}))
vi.mock('#/platform/links', () => ({
  openLink: async (url: string) => void phone.links.push(url),
}))
vi.mock('../files/shareFiles', () => ({
  downloadAndShare: async (url: string, _: object, name: string) => {
    // The name and the query are enough to tell which file was asked for and in which form.
    phone.files.push(`${name} ${new URL(url).search}`)
    return { ok: true }
  },
}))
// The flag is read at each call, so a test can take printing away between two presses.
vi.mock('../files/printFiles', () => ({
  downloadAndPrint: async () =>
    phone.hasPrinting ? { ok: true } : { ok: false, reason: 'shared' },
}))

/**
 * With initial metrics the provider renders its children at once instead of waiting for a native
 * measurement.
 */
const METRICS = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
}

/**
 * Both phone and email are given, the email as null, so partyContact has no need to look up a
 * customer.
 */
const bill: DocRef = {
  kind: 'INVOICE',
  id: 's1',
  number: 'INV/24-25/0007',
  totalPaise: 165_200,
  partyName: 'Meena',
  phone: '98250 11111',
  email: null,
}

const sent: string[] = []

function open(doc: DocRef, onEdit?: () => void) {
  render(
    <SafeAreaProvider initialMetrics={METRICS}>
      <DocActions doc={doc} onEdit={onEdit} />
    </SafeAreaProvider>,
  )
  return userEvent.setup()
}

/**
 * Names come in page order, which the tests below rely on.
 */
const buttons = () => screen.getAllByRole('button').map((one) => one.getAttribute('aria-label'))

beforeEach(() => {
  // The fields get new arrays but the object stays the same, because the mocks hold on to it. The
  // sent list is a constant, so it is emptied in place.
  Object.assign(phone, { alerts: [], links: [], files: [], hasPrinting: true })
  sent.length = 0
  vi.stubGlobal('fetch', async (url: string, { body }: RequestInit = {}) => {
    // Only the path and a text body are kept, so the tests do not depend on the server's host.
    sent.push(`${new URL(url).pathname} ${typeof body === 'string' ? body : ''}`)
    return Response.json({ shareUrl: 'https://x.in/b/1' })
  })
})

it('names documents and their files', () => {
  // With no number, party or total, the title shrinks to the kind alone and the file name falls
  // back to 'draft'.
  const draft: DocRef = { kind: 'PURCHASE_ORDER', id: null, number: null, totalPaise: null }
  expect([docText(bill), docText(draft)]).toEqual([
    'Invoice INV/24-25/0007 · Meena · ₹1,652.00',
    'Purchase order',
  ])
  expect([fileName(bill), fileName(draft, 'png')]).toEqual([
    'invoice-inv-24-25-0007.pdf',
    'purchase-order-draft.png',
  ])
})

// Each row gives a name, the change made to the bill, the buttons of the bar, the ways in the
// sheet and the note expected below them. Losing the id or changing the kind also removes the
// dots, as no file rows are left for a menu.
it.each<[string, Partial<DocRef>, string[], string[], RegExp | null]>([
  [
    'a bill of the server',
    {},
    ['Share', 'Print', 'More actions'],
    ['WhatsApp', 'SMS', 'Email', 'Copy link', 'Share as image', 'Save or share PDF'],
    null,
  ],
  ['a bill of this phone', { id: null }, ['Share'], ['WhatsApp', 'SMS'], /once it syncs/],
  [
    'a bill that waits for something',
    { id: null, hold: 'Issue it first.' },
    ['Share'],
    ['WhatsApp', 'SMS'],
    /Issue it first/,
  ],
  [
    'what the server does not print',
    { kind: 'PURCHASE_BILL' },
    ['Share'],
    ['WhatsApp', 'SMS'],
    /does not print this document yet/,
  ],
])('offers for %s what can be done with it', async (_, change, bar, ways, note) => {
  const user = open({ ...bill, ...change })
  expect(buttons()).toEqual(bar)
  await user.click(screen.getByRole('button', { name: 'Share' }))
  // The bar's buttons are still on the page, so only the last names are compared with the ways.
  expect(buttons().slice(-ways.length)).toEqual(ways)
  if (note) expect(screen.getByText(note)).toBeDefined()
})

it('sends an SMS without a connection, to the number as it is stored', async () => {
  // Replaces the stub from beforeEach with one that fails the way fetch does without a network.
  vi.stubGlobal('fetch', async () => {
    throw new TypeError('Failed to fetch')
  })
  const user = open(bill)
  await user.click(screen.getByRole('button', { name: 'Share' }))
  await user.click(screen.getByRole('button', { name: 'SMS' }))
  // The space in the stored number is kept, while the message text is encoded.
  await until(() => expect(phone.links[0]).toMatch(/^sms:98250 11111\?body=Invoice%20INV/))
  // The same open sheet is used to show the contrast: a link has to come from the server, so this
  // way ends in an alert.
  await user.click(screen.getByRole('button', { name: 'Copy link' }))
  await until(() => expect(phone.alerts).toEqual([expect.stringMatching(/^Not shared: ./)]))
})

it('e-mails to a real address only', async () => {
  const user = open(bill)
  await user.click(screen.getByRole('button', { name: 'Share' }))
  await user.click(screen.getByRole('button', { name: 'Email' }))
  // This address has no dot after the @, so it is refused with an alert and nothing reaches fetch.
  await user.type(await screen.findByRole('textbox'), 'meena@shop')
  await user.click(screen.getByRole('button', { name: 'Send email' }))
  expect(phone.alerts).toEqual(['Share: Type an email address, like name@example.com.'])
  expect(sent).toEqual([])
  // Typing adds to the text that is still in the field, which completes the address. The refusal
  // stays at index 0 of the alerts, so the success message is looked for at index 1.
  await user.type(screen.getByRole('textbox'), '.in')
  await user.click(screen.getByRole('button', { name: 'Send email' }))
  await until(() => expect(phone.alerts[1]).toMatch(/Sent by email/))
  expect(sent).toEqual([expect.stringMatching(/INVOICE\/s1\/send .*"meena@shop.in"/)])
})

it('prints, or says that the printer is picked in the list', async () => {
  const user = open(bill)
  await user.click(screen.getByRole('button', { name: 'Print' }))
  expect(phone.alerts).toEqual([])
  phone.hasPrinting = false
  await user.click(screen.getByRole('button', { name: 'Print' }))
  await until(() => expect(phone.alerts[0]).toMatch(/^Print: This phone has no print dialog/))
  await user.click(screen.getByRole('button', { name: 'More actions' }))
  await user.click(screen.getByText('Share as image'))
  // Both the png ending and the query are checked, since the name and the requested form are built
  // separately.
  await until(() => expect(phone.files[0]).toMatch(/^invoice-inv-24-25-0007.png .*as=png/))
})
