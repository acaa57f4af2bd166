import { z } from 'zod'
import type { FileFormat } from '#/books/reports/rules/reportTable'
import { languageOf, type PaperLanguage } from '#/i18n/languageOf'
import { readInput } from '../../frame/input'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { daysAsked } from '../figures/periods'

/** What a screen asks of a file that the server words itself. */
export interface AskedFile {
  days: Days
  format: FileFormat
  /** Of the screen from which it was asked for. */
  language: PaperLanguage
}

export const fileFormat = z.enum(['csv', 'xlsx', 'pdf'])

export const fileAsked = async (
  shop: Shop,
  query: Record<string, string | undefined>,
): Promise<AskedFile> => ({
  days: daysAsked(query, shop.db.now()),
  format: readInput(fileFormat, query.format),
  language: await languageOf(query.lang),
})

export const periodWords = ({ days: { from, to }, language }: AskedFile): string =>
  language.trf('{0} to {1}', from, to)
