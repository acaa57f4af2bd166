import type { DocScan } from '../client'
import type { LayoutPage } from './layoutRows'
import { isScanDraftV2 } from './scanDraft'

/** What a page must have for its text to be worth more than its picture. */
const GOOD_ENOUGH = { rows: 6, chars: 80, digitRows: 1 } as const

export function goodEnough(pages: readonly LayoutPage[]): boolean {
  const rows = pages
    .flatMap((page) => page.rows)
    .map(({ cells }) => cells.map(({ text }) => text.replace(/\s/g, '')).join(''))
    .filter(Boolean)
  return (
    rows.length >= GOOD_ENOUGH.rows &&
    rows.join('').length >= GOOD_ENOUGH.chars &&
    rows.filter((row) => /[0-9]/.test(row)).length >= GOOD_ENOUGH.digitRows
  )
}

export const draftUsable = ({ draftV2 }: Pick<DocScan, 'draftV2'>): boolean =>
  isScanDraftV2(draftV2) && draftV2.lines.length > 0
