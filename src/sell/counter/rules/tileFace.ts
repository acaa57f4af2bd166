import type { Product } from '#/store/records/Product'
import type { CategoryRow } from '#/store/catalogue'
import type { PosColour } from '#/sell/till/rules/posConfig'
import { tileColour, tileInitials } from '#/sell/till/rules/tiles'

export type TileFace =
  | { kind: 'photo'; src: string }
  | { kind: 'block'; colour: PosColour; initials: string }

/** The photo of an item, or its initials on a colour. */
export function tileFace(
  { id, name, categoryId }: Pick<Product, 'id' | 'name' | 'categoryId'>,
  thumb: string | null | undefined,
  photo: string | null | undefined,
  categoryColours: Readonly<Record<string, PosColour>>,
): TileFace {
  const src = thumb || photo
  if (src) return { kind: 'photo', src }
  const colour = (categoryId && categoryColours[categoryId]) || tileColour(id || name)
  return { kind: 'block', colour, initials: tileInitials(name) }
}

/** The owner gives colours to the top categories: what lies below one has its colour. */
export const coloursBelow = (
  colours: Readonly<Record<string, PosColour>>,
  categories: readonly CategoryRow[],
): Record<string, PosColour> => ({
  ...Object.fromEntries(
    categories.flatMap(({ id, parentId }) => {
      const above = parentId && colours[parentId]
      return above ? [[id, above]] : []
    }),
  ),
  ...colours,
})

const THUMBS_AT_ONCE = 60

/** The items, by the server's id, whose small pictures are missing here or out of date. */
export function thumbsToAsk(
  items: readonly (Pick<Product, 'serverId' | 'imageUrl'> & {
    imageVersion?: string | number | null
  })[],
  stored: Readonly<Record<string, { v?: string | number | null }>>,
): string[] {
  const asked: string[] = []
  for (const { serverId, imageUrl, imageVersion } of items) {
    if (asked.length === THUMBS_AT_ONCE) break
    if (!serverId || !(imageUrl || imageVersion)) continue
    const kept = stored[serverId]
    if (!kept || (imageVersion && kept.v !== imageVersion)) asked.push(serverId)
  }
  return asked
}
