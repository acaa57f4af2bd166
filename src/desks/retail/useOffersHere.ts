import { useMemo } from 'react'
import { oneOf } from '#/store/clauses'
import { products } from '#/store/database'
import { useQuery } from '#/store/useQuery'
import type { OffersCache } from './rules/offers'
import { useOffers } from './useOffers'

/** The shop's offers for bills of this phone. Where an article was typed in, its sizes know it by an id of the phone's. */
export function useOffersHere(isWanted: boolean): OffersCache | null {
  const offers = useOffers(isWanted) ?? null
  const ids = offers?.schemes.map(({ productId }) => productId).join() ?? ''
  const articles = useQuery(() => products.query(oneOf('server_id', ids.split(','))), [ids])
  return useMemo(() => {
    if (!offers) return null
    const here = new Map(articles?.map(({ id, serverId }) => [serverId, id]))
    const schemes = offers.schemes.map((scheme) => ({
      ...scheme,
      idHere: here.get(scheme.productId),
    }))
    return { ...offers, schemes }
  }, [offers, articles])
}
