/*
 * Taps the pay-out button for a bill issued in a test shop, then checks the server's record and
 * what a second tap does while the screen still has its old data.
 */
import { screen } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { until } from '#test/until'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { alert, type AlertButton } from '#/platform/alert'
import { oldItemSettlement } from './rules/oldItem'
import { PayOut } from './PayOut'

// Answers an alert at once by pressing its last button, so the test needs no step of its own to
// confirm.
vi.mock(import('#/platform/alert'), () => ({
  alert: vi.fn<(title: string, message?: string, buttons?: readonly AlertButton[]) => void>(
    (_title, _message, buttons) => buttons?.at(-1)?.onPress?.(),
  ),
}))

it('pays out what an old phone is worth beyond the bill', async () => {
  const { make, send } = await openShop('retail')
  const { id: contactId } = await make('/contacts', { displayName: 'Firoz', stateCode: '24' })
  const item = { name: 'Earbuds', hsnCode: '8518', sellingPricePaise: 1_000_00 }
  const { id: productId } = await make('/products', { ...item, defaultGstRateBps: 1800 })
  const tradeFields = { oldModel: 'Moto G', oldItemRs: '2000' }
  const bill = { contactId, tradeFields, lines: [{ productId, quantity: '1' }] }
  const { id } = await make('/invoices', { ...bill, invoiceDate: new Date().toISOString() })
  await make(`/invoices/${id}/issue`, {})
  // 1,000.00 plus 18% GST makes 1,180.00, and the phone counts for 2,000.00, which leaves the
  // 820.00 paid out below.
  const oldItem = oldItemSettlement(tradeFields, 1_180_00, 1_180_00)

  const onPaid = vi.fn<() => void>()
  const user = showScreen(
    <PayOut issued={{ liveId: id, oldItem }} leftPaise={820_00} onPaid={onPaid} />,
  )
  await user.click(await screen.findByText('₹820.00 paid out in cash'))
  await until(() => expect(onPaid).toHaveBeenCalled())
  expect((await send(`GET /invoices/${id}`)).data).toMatchObject({ toCustomerPaise: 0 })

  // A phone that has not heard of it gives nobody the money a second time.
  vi.mocked(alert).mockClear()
  // The props are those from before the payment, so the button is still there to tap. The alerts
  // were cleared just before: onPaid called again with no alert means that no second payment was
  // put to the user.
  await user.click(screen.getByText('₹820.00 paid out in cash'))
  await until(() => expect(onPaid).toHaveBeenCalledTimes(2))
  expect(alert).not.toHaveBeenCalled()
})
