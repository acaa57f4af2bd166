/*
 * Shows the tag register and takes new tags into it. Whether a piece is sold or away is not read
 * from its tag but worked out from its place each time, and `sentTag` joins the two with the item
 * and the holder. The list reads the places once for all tags, while a single tag asks for its own
 * place. New tags are checked and added one by one, with their weights made consistent by
 * `weightsOf` before they are stored.
 */
import { gramsToMg, mgToGrams } from '#/billing/jewelleryPrice'
import type { RegisterTag, TagList } from '#/desks/jewellery/tags/client'
import { isByGram, isJewelItem } from '#/trade/rules/jewels/jewelLine'
import { found, pageOf } from '../../frame/pages'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { products } from '../items/items'
import { contacts } from '../parties/parties'
import { fieldOf, fieldsOf } from '../reports/trade/billFacts'
import { checkHuid, holderOf, type Place, placeOf, placesOf } from './places'
import { codeOf, HUID, type Tag, tags, tagsWith } from './tags'

function sentTag(shop: Shop, tag: Saved<Tag>, place: Place | null): RegisterTag {
  const item = products(shop).find(tag.productId)
  const isSold = place?.place === 'SOLD'
  // The holder is looked up in full first, then once more among the contacts that this user may
  // see; if the second search finds nobody, name and id are null.
  const heldBy = place && holderOf(shop, place)
  // Whoever sees only their own customers sees that the piece is away, and not with whom.
  const holder = heldBy && contacts(shop.seen).find(heldBy.id)
  return {
    ...tag,
    status: isSold ? 'SOLD' : 'IN_STOCK',
    soldOnBill: isSold ? place.number : null,
    away: !place || place.place === 'SOLD' ? null : place.place,
    holderName: holder?.displayName ?? null,
    holderId: holder?.id ?? null,
    productName: item?.name ?? '',
    purity: item ? fieldOf(item, 'purity') : '',
  }
}

export function tagNumbered(shop: Shop, tagNo: string): RegisterTag {
  // Case and outer spaces do not matter. An empty number matches no tag and ends in the same
  // refusal.
  const [tag] = tagsWith(shop, 'tagNo', [tagNo])
  if (!tag) return refuse(404, 'NO_TAG', `Tag ${tagNo} is not in the tag register.`)
  return sentTag(shop, tag, placeOf(shop, tag.id))
}

export const sentTagWith = (shop: Shop, id: string): RegisterTag =>
  sentTag(shop, tags(shop).get(id), placeOf(shop, id))

/**
 * A net weight that cannot be read counts as zero here instead of failing the whole list.
 */
const milligrams = (pieces: readonly Tag[]): number =>
  pieces.reduce((sum, { netWt }) => sum + (gramsToMg(netWt) ?? 0), 0)

/** The register, the newest piece first, and what lies in the trays. */
export function tagList(shop: Shop, query: Record<string, string | undefined>): TagList {
  const places = placesOf(shop)
  const names = new Map(
    products(shop)
      .list()
      .map(({ id, name }) => [id, name] as const),
  )
  const all = tags(shop).list({ newestFirst: true })
  const isSold = ({ id }: Saved<Tag>) => places.get(id)?.place === 'SOLD'
  // Taken from all tags, not from the filtered ones, so the summary stays the same whatever is
  // searched for.
  const inStock = all.filter((tag) => !isSold(tag))
  // Pieces that are away still count as in stock but lie in no tray, so the trays may add up to
  // less than `inStock`.
  const inTrays = Map.groupBy(
    inStock.filter(({ id }) => !places.has(id)),
    ({ tray }) => tray ?? null,
  )
  const wanted = all.filter(
    (tag) =>
      (!query.status || query.status === (isSold(tag) ? 'SOLD' : 'IN_STOCK')) &&
      (!query.tray || tag.tray === query.tray) &&
      found(query.search, tag.tagNo, tag.huid, names.get(tag.productId)),
  )
  // Cut into pages after filtering, so that the page count fits the search; items and holders are
  // then looked up for this page alone.
  const { items, pagination } = pageOf(query, wanted, 100)
  return {
    items: items.map((tag) => sentTag(shop, tag, places.get(tag.id) ?? null)),
    summary: {
      inStock: inStock.length,
      inStockNetGrams: mgToGrams(milligrams(inStock)),
      trays: [...inTrays]
        .map(([tray, pieces]) => ({
          tray,
          pieces: pieces.length,
          netGrams: mgToGrams(milligrams(pieces)),
        }))
        .toSorted((a, b) => (a.tray ?? '~').localeCompare(b.tray ?? '~', 'en', { numeric: true })),
    },
    pagination,
  }
}

export interface NewTag {
  tagNo: string
  grossWt?: string | undefined
  stoneWt?: string | undefined
  netWt?: string | undefined
  huid?: string | undefined
  tray?: string | undefined
}

/**
 * Blank means not given and is null; text that is no weight is refused, so that a typing error
 * does not pass for a missing weight.
 */
function weightIn(tagNo: string, typed: string | undefined): number | null {
  if (!typed?.trim()) return null
  const mg = gramsToMg(typed)
  if (mg !== null) return mg
  return refuse(422, 'BAD_WEIGHT', `Tag ${tagNo}: a weight is grams, like 10.250.`)
}

/** The metal alone is what is left of the gross weight without the stones. */
function weightsOf({ tagNo, ...typed }: NewTag): Pick<Tag, 'netWt' | 'grossWt' | 'stoneWt'> {
  const gross = weightIn(tagNo, typed.grossWt)
  const stones = weightIn(tagNo, typed.stoneWt)
  // A typed net weight wins. Otherwise a gross of 10.250 with stones of 0.750 gives 10,250 - 750 =
  // 9,500 mg, kept as 9.500; without stones the net is the gross.
  const net = weightIn(tagNo, typed.netWt) ?? (gross === null ? null : gross - (stones ?? 0))
  if (net === null) {
    return refuse(422, 'NO_WEIGHT', `Tag ${tagNo}: type its gross weight, or its net weight.`)
  }
  if (net <= 0) refuse(422, 'BAD_WEIGHT', `Tag ${tagNo}: the net weight must be more than zero.`)
  // Where all three weights are given they must agree to the milligram. With gross and net alone
  // the net may be smaller, and the stone weight stays empty: it is not worked out.
  if (gross !== null && (net > gross || (stones !== null && gross - stones !== net))) {
    refuse(
      422,
      'BAD_WEIGHT',
      `Tag ${tagNo}: the net weight must be the gross weight less the stones.`,
    )
  }
  return {
    netWt: mgToGrams(net),
    grossWt: gross === null ? null : mgToGrams(gross),
    stoneWt: stones ? mgToGrams(stones) : null,
  }
}

export function addTags(shop: Shop, productId: string, sent: readonly NewTag[]): number {
  const item = products(shop).get(productId)
  // Metal sold by the gram has no single pieces to hang a tag on, so it is refused along with
  // items that are no jewellery.
  if (!isJewelItem(fieldsOf(item)) || isByGram(fieldsOf(item), item.unit)) {
    refuse(422, 'NOT_TAGGED', `${item.name} is not sold by the piece: it needs no tags.`)
  }
  for (const typed of sent) {
    // Cleaned before it is compared, stored and named in messages, so that "a1 " and "A1" are one
    // tag.
    const tagNo = codeOf(typed.tagNo)
    const huid = codeOf(typed.huid) || null
    // One after the other, so that a number that stands there twice is found as well.
    if (tagsWith(shop, 'tagNo', [tagNo]).length > 0) {
      refuse(409, 'TAG_THERE', `Tag ${tagNo} is in the register already.`)
    }
    // A blank HUID became null above and skips this test, so a piece may be entered without one.
    if (huid && !HUID.test(huid)) {
      refuse(422, 'BAD_HUID', `Tag ${tagNo}: a HUID is 6 letters or digits.`)
    }
    checkHuid(shop, huid)
    const tray = typed.tray?.trim() || null
    tags(shop).add({ tagNo, productId, tray, huid, ...weightsOf({ ...typed, tagNo }) })
  }
  // An empty list adds nothing and gives 0.
  return sent.length
}
