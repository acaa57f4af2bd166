import { expect } from 'vitest'
import type { PrintSettings } from '../src/settings/business/rules/printSettings'
import { asOwner } from './asOwner'
import { test } from './test'

test('the owner signs with a finger and picks a colour, and the next bill bears both', async ({
  open,
  server,
}) => {
  const phone = await open('full', { signedIn: true, route: { name: 'printSettings' } })
  await phone.press('Draw')
  const pad = phone.page.getByLabel('Sign here with your finger')
  await pad.scrollIntoViewIfNeeded()
  const place = await pad.boundingBox()
  if (!place) throw new Error('there is no pad')
  const { mouse } = phone.page
  await mouse.move(place.x + 40, place.y + 60)
  await mouse.down()
  await mouse.move(place.x + 160, place.y + 110, { steps: 12 })
  await mouse.up()
  await phone.press('Use this signature')
  await phone.sees('Prints on every bill')

  await phone.press('Browse all 17 templates')
  await phone.press('Modern')
  await phone.page.getByRole('radio', { name: 'Saffron / Orange' }).click()
  await phone.press('Use for every invoice')
  await phone.sees('Default for every invoice')

  const ask = await asOwner(server.address)
  const { signatureImageUrl } = await ask<PrintSettings>('GET', '/businesses/print-settings')
  expect(signatureImageUrl).toMatch(/^data:image\/png;base64,/)
  expect(await ask('GET', '/billing-deliveries/templates')).toMatchObject({
    ...{ defaults: { INVOICE: 'MODERN' }, colours: { INVOICE: 'SAFFRON' } },
  })
})
