import type { OrnamentTag } from '#/trade/rules/jewels/ornamentTag'
import { type RecordRow, type Records, type Saved, saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { fieldOf } from '../reports/trade/billFacts'

/** One piece of an ornament, with its weights in grams as text. Where it is, `places.ts` says. */
export type Tag = Pick<
  OrnamentTag,
  'tagNo' | 'productId' | 'tray' | 'netWt' | 'grossWt' | 'stoneWt' | 'huid'
>

export const tags = (shop: Shop): Records<Tag> => shop.records<Tag>('ornamentTag', 'Tag')

/** Six letters or digits. */
export const HUID = /^[A-Z0-9]{6}$/

export const codeOf = (code: string | null | undefined): string => (code ?? '').trim().toUpperCase()

const codeIn = (field: 'tagNo' | 'huid'): string => `upper(trim(json_extract(data, '$.${field}')))`

export const TAG_INDEXES = `
  CREATE INDEX IF NOT EXISTS ornament_tags_by_no ON records (business_id, ${codeIn('tagNo')})
    WHERE kind = 'ornamentTag';
  CREATE INDEX IF NOT EXISTS ornament_tags_by_huid ON records (business_id, ${codeIn('huid')})
    WHERE kind = 'ornamentTag';
`

/** Those with one of these tag numbers, or HUIDs, however they are written. */
export function tagsWith(
  shop: Shop,
  field: 'tagNo' | 'huid',
  codes: readonly (string | null | undefined)[],
): Saved<Tag>[] {
  const wanted = codes.map(codeOf).filter(Boolean)
  if (wanted.length === 0) return []
  return shop
    .rows<RecordRow>(
      `SELECT * FROM records WHERE business_id = :business AND kind = 'ornamentTag'
         AND ${codeIn(field)} IN (SELECT value FROM json_each(:wanted))`,
      { wanted: JSON.stringify(wanted) },
    )
    .map((row) => saved<Tag>(row))
}

/** The tags that the lines of a document name. */
export const tagNosOf = (lines: readonly object[]): string[] =>
  lines.flatMap((line) => codeOf(fieldOf(line, 'tagNo')) || [])
