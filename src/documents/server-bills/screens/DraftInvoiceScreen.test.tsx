import { screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, it, vi } from 'vitest'
import { openShop } from '../../../../scripts/test/shop'
import { showScreen } from '../../../../scripts/test/showScreen'
import { bills } from '../../../../server/core/bills/bills'
import { makeDraft } from '../../../../server/core/bills/makeDraft'
import { invoices } from '#/store/database'
import { DraftInvoiceScreen } from './DraftInvoiceScreen'

async function open(hsnCode: string, presses = ['Issue bill', 'Issue']) {
  const { make, shop, send } = await openShop()
  const { id: contactId } = await make('/contacts', { displayName: 'Hotel Sagar', stateCode: '24' })
  const tea = { name: 'Tea', hsnCode, sellingPricePaise: 120_00, defaultGstRateBps: 500 }
  const { id: productId } = await make('/products', tea)
  const draft = makeDraft(shop, 'RECURRING', { contactId, lines: [{ productId, quantity: '2' }] })
  const [onIssued, onEditItem, none] = [
    vi.fn<(id: string) => void>(),
    vi.fn<(id: string) => void>(),
    vi.fn<() => void>(),
  ]
  const ways = { onBack: none, onIssued, onEditItem }
  const user = showScreen(<DraftInvoiceScreen serverInvoiceId={draft.id} {...ways} />)
  for (const name of presses) await user.click(await screen.findByRole('button', { name }))
  return { user, shop, send, draft, productId, onBack: none, onIssued, onEditItem }
}

it('can be cancelled, which frees what it was made from', async () => {
  const { shop, draft, onBack } = await open('0902', ['Cancel this draft'])
  await userEvent.click(
    (await screen.findAllByRole('button', { name: 'Cancel this draft' })).at(-1)!,
  )
  await waitFor(() => expect(onBack).toHaveBeenCalled())
  expect(bills(shop).get(draft.id)).toMatchObject({ status: 'CANCELLED', invoiceNumber: null })
})

it('issues the bill and opens it on the phone', async () => {
  const { shop, draft, onIssued } = await open('0902')
  await waitFor(() => expect(onIssued).toHaveBeenCalled())
  const [[id] = []] = onIssued.mock.calls
  expect((await invoices.find(id!)).serverId).toBe(draft.id)
  expect(bills(shop).get(draft.id).invoiceNumber).toBe('INV/26-27/0001')
})

it('leads from a code with too few digits to its item', async () => {
  const { user, shop, draft, productId, onEditItem } = await open('09')
  await screen.findByText('"Tea" needs an HSN code of at least 4 digits.')
  await user.click(screen.getByRole('button', { name: 'Edit the item' }))
  expect(onEditItem).toHaveBeenCalledWith(productId)
  expect(bills(shop).get(draft.id).status).toBe('DRAFT')
})
