/*
 * Checks that an offer made for an article on the server also reaches its sizes on the phone where
 * they were typed in. The size knows its article by the phone's id, the scheme by the server's,
 * and the hook has to join the two through the local product.
 */
import { renderHook, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { database } from '#/store/database'
import { addProduct } from '#/store/writes/items'
import { schemeFor } from './rules/offers'
import { useOffersHere } from './useOffersHere'

const scheme = { id: 's1', name: 'Two and one', productId: 'shirt-on-server', isActive: true }

vi.mock('./client', () => ({
  listSchemes: async () => ({ items: [scheme] }),
  listCoupons: async () => ({ items: [] }),
  getLoyaltySettings: async () => null,
}))

it('gives the sizes of an article its offer on the phone where they were typed in, too', async () => {
  const cloth = { hsnCode: '6205', unit: 'PCS', sellingPricePaise: 500_00 }
  const shirt = await addProduct({ ...cloth, name: 'Shirt' })
  // This shared id is the only link from scheme to article.
  await database.write(() => shirt.update({ server_id: scheme.productId }))
  const medium = { ...cloth, name: 'Shirt M', parentProductId: shirt.id, variantSize: 'M' }
  const { parentProductId } = await addProduct(medium)
  const { result } = renderHook(() => useOffersHere(true))
  const offer = () => schemeFor(result.current?.schemes, null, parentProductId)
  await waitFor(() => expect(offer()).toMatchObject({ id: 's1' }))
  // An item without a parent gets no offer.
  expect(schemeFor(result.current?.schemes, null, null)).toBeNull()
})
