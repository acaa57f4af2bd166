import { screen } from '@testing-library/react'
import { afterEach, expect, it } from 'vitest'
import { until } from '#test/until'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { database } from '#/store/database'
import type { CourierParcel } from '../transport/courier/rules/parcel'
import { billCourierParcels } from '../transport/courier/client'
import { BillTo } from './BillTo'

afterEach(() => database.reset())

it('bills whoever gave no name as a walk-in, with one press', async () => {
  const { make, send } = await openShop('transport', new Date().toISOString())
  const sent = { consignorName: 'Ravi', consigneeName: 'Meena', zone: 'Local', weightGrams: 400 }
  const parcel = await make('/courier/consignments', { ...sent, pieces: 1, freightPaise: 60_00 })
  const user = showScreen(
    <BillTo
      item={{ id: parcel.id }}
      known={{ name: 'Ravi' }}
      sends="POST /courier/bill"
      make={(contactId, keyed) => billCourierParcels([parcel.id], keyed, contactId)}
    />,
  )
  screen.getByText('Walk-in customer')
  await user.click(screen.getByRole('button', { name: 'Make the bill' }))
  const bill = async () =>
    (await send<CourierParcel>(`GET /courier/consignments/${parcel.id}`)).data.invoice
  await until(async () => expect(await bill()).toBeTruthy())
  const { data } = await send<{ contactId: string }>(`GET /invoices/${(await bill())?.id}`)
  const billed = await send(`GET /contacts/${data.contactId}`)
  expect(billed.data).toMatchObject({ displayName: 'Walk-in customer' })
})
