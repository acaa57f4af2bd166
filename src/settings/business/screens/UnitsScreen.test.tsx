/*
 * Takes the units screen through adding units and a conversion, losing the connection, showing the
 * trade's units, and being refused the list. The tests set the scene before they call open(),
 * which only shows the screen and returns helpers bound to its user: most open a shop, the refusal
 * cases replace fetch. Some steps build on earlier ones, as the conversion needs the two units
 * added before it.
 */
import { screen, within } from '@testing-library/react'
import type { UserEvent } from '@testing-library/user-event'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { loadIndustry } from '#/trade/loadIndustry'
import { cachedUnitSymbols } from '../listUnits'
import { UnitsScreen } from './UnitsScreen'

function open() {
  const user = showScreen(<UnitsScreen onBack={() => {}} />)
  const press = async (name: string) => user.click(await screen.findByRole('button', { name }))
  return { press, fill: (label: string, text: string) => fill(user, label, text), user }
}

/**
 * Clears the field first, so that filling it a second time replaces the text and does not add to
 * it.
 */
async function fill(user: UserEvent, label: string, text: string): Promise<void> {
  const field = screen.getByLabelText(label)
  await user.clear(field)
  await user.type(field, text)
}

/**
 * getByRole throws when there is no such button, so a missing button cannot pass for one that is
 * merely not off.
 */
const isOff = (name: string) =>
  screen.getByRole('button', { name }).getAttribute('aria-disabled') === 'true'

it('adds units, and an exact ratio between two of them', async () => {
  await openShop()
  const { press, fill, user } = open()
  await screen.findByText('Units your trade uses')
  expect(isOff('+ Conversion')).toBe(true)

  await press('+ Add unit')
  await fill('Name', ' Box ')
  // A space inside the short form keeps the button off, while the one at the end of "box " is
  // trimmed away.
  await fill('Short form', 'big box')
  expect(isOff('Add unit')).toBe(true)
  await fill('Short form', 'box ')
  await press('Add unit')
  await screen.findByText('Box (BOX)')
  expect(screen.getByText('whole numbers')).toBeTruthy()

  await press('+ Add unit')
  await fill('Name', 'Kilogram')
  // Sent as "BOX", which the first unit has already. The refusal leaves the form open with its
  // name and decimals, so only the short form is typed again.
  await fill('Short form', 'Box')
  await user.click(screen.getByRole('radio', { name: '3 · grams' }))
  await press('Add unit')
  await screen.findByText('The shop has a unit with this short form already.')
  await fill('Short form', 'kgs')
  await press('Add unit')
  await screen.findByText('Kilogram (KGS)')
  expect(screen.getByText('3 decimals')).toBeTruthy()

  await press('+ Conversion')
  // Keeps the search inside the "To" group, since a unit's symbol may be offered on the other side
  // too.
  const to = within(screen.getByRole('radiogroup', { name: 'To' }))
  // The other side stands at BOX, so this makes both units the same, and the conversion cannot be
  // saved.
  await user.click(to.getByText('BOX'))
  expect(screen.getByText(/^Whole numbers only, and two different units/)).toBeTruthy()
  expect(isOff('Save conversion')).toBe(true)
  await user.click(to.getByText('KGS'))
  await fill('This many BOX', '2')
  // Without its point it would be 35.
  await fill('Equal this many KGS', '3.5')
  expect(isOff('Save conversion')).toBe(true)
  await fill('Equal this many KGS', '35')
  expect(screen.getByText('2 BOX = 35 KGS')).toBeTruthy()
  await press('Save conversion')
  // 2 BOX = 35 KGS is listed as the multiplier from box to kilogram, 35/2, and is not rounded to
  // 17.5.
  await screen.findByText('× 35/2')
})

it('keeps what was typed when the connection goes, and loads again when it is back', async () => {
  const { make, goOffline, goOnline } = await openShop()
  await make('/units', { name: 'Piece', symbol: 'PCS', precision: 0 })
  const { press, fill } = open()
  await screen.findByText('Piece (PCS)')
  await press('+ Add unit')
  await fill('Name', 'Dozen')

  await goOffline()
  expect(screen.getByText(/^Units are kept on the server/)).toBeTruthy()
  // The form is hidden, not removed. Queries by role pass over hidden elements, so the button
  // counts as gone.
  expect(screen.queryByRole('button', { name: '+ Add unit' })).toBeNull()
  expect(await cachedUnitSymbols()).toEqual(['PCS'])

  // Made while the screen is offline, so "Litre (LTR)" can only appear if the list is loaded
  // again.
  await make('/units', { name: 'Litre', symbol: 'LTR', precision: 2 })
  await goOnline()
  await screen.findByText('Litre (LTR)')
  expect(screen.getByLabelText<HTMLInputElement>('Name').value).toBe('Dozen')
})

it('shows what the trade sells by until the shop has units of its own', async () => {
  await openShop('garments')
  await loadIndustry()
  open()
  // The usual normalizer would shrink the double spaces around the dots to single ones and the
  // text would not match; String leaves it as it is.
  await screen.findByText('PCS  ·  MTR  ·  PAIR  ·  SET  ·  DOZ  ·  BOX', { normalizer: String })
})

it.each([
  [403, "Your account may not see the shop's units. Ask the owner for access."],
  [400, "That didn't load"],
])('says why there is no list after a refusal with status %s', async (status, sentence) => {
  vi.stubGlobal('fetch', async () => Response.json({ success: false, error: 'No' }, { status }))
  open()
  await screen.findByText(sentence)
  // Puts the real fetch back, so that the next case starts without this stub.
  vi.unstubAllGlobals()
})
