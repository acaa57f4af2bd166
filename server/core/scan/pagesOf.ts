import type { LayoutPage } from '#/documents/scan/rules/layoutRows'
import { defaultCorners, type PageCorners, validCorners } from '#/documents/scan/rules/pageCorners'
import type { PhotoWords } from '#/documents/scan/rules/readerTable'
import { rowsOnPage } from '#/documents/scan/rules/rowsOnPage'
import { FAILURE_REASONS } from '#/documents/scan/rules/failureReasons'
import { mimeOf } from '#/documents/scan/rules/scanTypes'
import { refuse } from '../../frame/refusal'
import { readApart } from '../reading/readApart'
import { tooLarge } from '../reading/tooLarge'
import { photoWords } from './photoWords'
import { pixelsOf } from './pixelsOf'
import { rowsIn } from './rowsIn'
import { columnsIn } from './tableRow'

export interface ReadPages {
  pages: LayoutPage[]
  /** From 0 to 100. */
  confidence: number
}

/** Why a paper has no rows of text. */
export const whyEmpty = (file?: Uint8Array): string =>
  file && mimeOf(file) === 'application/pdf' ? FAILURE_REASONS.noPdfText : FAILURE_REASONS.noText

const LONGEST_SIDE = 2000
/** Of the best phones' photos. A picture of one colour has hundreds of times as many in a few kilobytes. */
const MOST_PIXELS = 60_000_000

/** The rows of text on a paper: inside its corners on a photo, or as a PDF has them. */
export async function pagesOf(bytes: Uint8Array, corners: PageCorners | null): Promise<ReadPages> {
  const type = mimeOf(bytes)
  if (!type) {
    return refuse(
      400,
      'NOT_A_PAPER',
      'That is not a readable photo or PDF. Pick a JPG, PNG, WEBP or PDF of the bill.',
    )
  }
  if (type === 'application/pdf') return readApart('pdf', bytes)
  if (pixelsOf(bytes, type) > MOST_PIXELS) throw tooLarge()
  const outline = corners && validCorners(corners) ? corners : defaultCorners()
  const rowsOf = ({ words, width, height }: PhotoWords) =>
    rowsOnPage(words, outline, width, height, LONGEST_SIDE)
  const hasTable = (read: PhotoWords) =>
    rowsIn([{ rows: rowsOf(read) }]).some((row) => columnsIn(row) !== null)
  const read = await photoWords(bytes, hasTable).catch((failure: unknown) => {
    console.error(failure)
    return refuse(
      503,
      'NO_READER',
      'The server cannot read photos now. The paper is not to blame: try again, or write it by hand.',
    )
  })
  const rows = rowsOf(read)
  return { pages: rows.length > 0 ? [{ rows }] : [], confidence: read.confidence }
}
