import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { OrnamentTag } from '#/trade/rules/jewels/ornamentTag'

/** A piece as the register lists it. */
export interface RegisterTag extends OrnamentTag {
  id: string
  productName: string
  purity: string
  updatedAt: string
}

export interface TagList {
  items: readonly RegisterTag[]
  /** Of the whole register, whatever was searched for. */
  summary: {
    inStock: number
    inStockNetGrams: string
    /** Without what is on approval or at the hallmarking centre. */
    trays: readonly { tray: string | null; pieces: number; netGrams: string }[]
  }
  pagination: { page: number; limit: number; total: number; totalPages: number }
}

export interface TagFilter {
  search?: string | undefined
  tray?: string | undefined
  status?: OrnamentTag['status'] | undefined
}

/** So many at once that a shop with ten thousand pieces is read in a moment. */
const TAG_PAGE = 500

export const getOrnamentTags = (filter: TagFilter, page: number): Promise<TagList> =>
  api.get(withQuery('/jewellery/tags', { ...filter, limit: TAG_PAGE, page }))

export const getOrnamentTagByNo = (tagNo: string): Promise<RegisterTag> =>
  api.get(`/jewellery/tags/by-no/${encodeURIComponent(tagNo)}`)

/** Weights as they were typed. Without a net weight it is the gross weight less the stones. */
export interface NewTag {
  tagNo: string
  grossWt?: string
  stoneWt?: string
  netWt?: string
  huid?: string
  tray?: string
}

export const addOrnamentTags = (
  pieces: { productId: string; tags: readonly NewTag[] },
  keyed: Keyed,
): Promise<{ added: number }> => api.post('/jewellery/tags', pieces, keyed)

/** Null for no tray. */
export const changeOrnamentTag = (
  id: string,
  changes: { tray?: string | null },
  keyed: Keyed,
): Promise<RegisterTag> => api.patch(`/jewellery/tags/${id}`, changes, keyed)

export const removeOrnamentTag = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/jewellery/tags/${id}`, keyed)
