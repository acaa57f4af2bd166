/*
 * Checks how the stylist of each service is filled in and later corrected, by driving the rendered
 * salon components with user events. Both tests open a services shop and create their service
 * items first, because the screens offer or name those items. The first test stays on a visit form
 * that is never saved; the second stores a visit and then edits it from the client's page.
 */
import { screen } from '@testing-library/react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { ClientPage } from './parts/ClientPage'
import { VisitPanel } from './parts/VisitPanel'
import type { SalonAppointment } from './rules/salon'

const SERVICE = { sacCode: '999721', defaultGstRateBps: 500, isGstExempt: false, isActive: true }

it('names who was booked on each service, until somebody else did it', async () => {
  const { make } = await openShop('services')
  const names = ['Haircut', 'Facial', 'Threading']
  for (const name of names) await make('/service-items', { ...SERVICE, name })
  const appointment: SalonAppointment = {
    id: 'booked',
    day: '2026-12-22',
    startTime: '11:00',
    tokenNo: null,
    status: 'BOOKED',
    clientName: 'Hetal',
    contactId: null,
    phone: null,
    serviceItemId: null,
    serviceName: null,
    stylist: 'Rekha',
  }
  const user = showScreen(<VisitPanel appointment={appointment} />)
  const add = async (name: string) => {
    await user.click(await screen.findByRole('button', { name: /pick a service/ }))
    await user.click(await screen.findByText(name))
  }
  // Reads the boxes afresh on each call, in row order, so every expectation sees the current
  // values.
  const stylists = () =>
    screen.getAllByLabelText<HTMLInputElement>('Stylist').map(({ value }) => value)
  await add('Haircut')
  await add('Facial')
  expect(stylists()).toEqual(['Rekha', 'Rekha'])
  // Index 1 is the Facial row. Emptying it must leave Haircut with Rekha, and the booked name must
  // not come back by itself.
  await user.clear(screen.getAllByLabelText('Stylist')[1]!)
  expect(stylists()).toEqual(['Rekha', ''])
  await user.type(screen.getAllByLabelText('Stylist')[1]!, 'Meena')
  // The third service takes Meena, the name typed last, and not Rekha from the booking.
  await add('Threading')
  expect(stylists()).toEqual(['Rekha', 'Meena', 'Meena'])
})

it('puts right who did a service of a visit', async () => {
  const { make } = await openShop('services')
  const { id: contactId } = await make('/contacts', { displayName: 'Hetal', stateCode: '24' })
  const names = ['Haircut', 'Facial']
  const lines = []
  for (const name of names) {
    const { id: serviceItemId } = await make('/service-items', { ...SERVICE, name })
    lines.push({ serviceItemId, stylist: 'Rekha' })
  }
  // The note is stored so that the last expectation can show it outlives a change of stylist.
  await make('/salon/sittings', { contactId, lines, makeBill: false, note: 'Likes tea' })
  const user = showScreen(<ClientPage id={contactId} />)
  await user.click(await screen.findByText('Edit note'))
  await user.clear(screen.getByLabelText('Facial - Stylist'))
  await user.type(screen.getByLabelText('Facial - Stylist'), 'Meena')
  await user.click(screen.getAllByText('Save').at(-1)!)
  await screen.findByText('Haircut (Rekha), Facial (Meena)')
  expect(screen.getByText('Likes tea')).toBeTruthy()
})
