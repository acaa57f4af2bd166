/*
 * Fetches sales grouped by one attribute, either as rows or as the bytes of a file. Both calls put
 * the attribute and the day range in the query, so the same arguments describe the same report.
 */
import type { DayRange } from '#/books/reports/rules/dayRange'
import type { FileFormat } from '#/books/reports/rules/reportTable'
import { getLang } from '#/i18n/tr'
import { api, withQuery } from '#/net/client'
import type { Attribute } from '../rules/attributes'

export interface AttributeSales {
  /** "—" where an item has none. */
  value: string
  /** With its unit: "12 PCS + 4.5 MTR". */
  quantity: string
  /** Before GST, less what came back. */
  salesPaise: number
  /**
   * Already taken off `salesPaise`; subtracting it again would count the returns twice.
   */
  returnedPaise: number
}

export const getSalesByAttribute = (
  groupBy: Attribute,
  range: DayRange,
): Promise<{ items: readonly AttributeSales[] }> =>
  api.get(withQuery('/garments/sales-by-attribute', { groupBy, ...range }))

/**
 * The language is read at the moment of the call, so a file asked for after a switch of language
 * carries the new one.
 */
export const exportSalesByAttribute = (
  groupBy: Attribute,
  range: DayRange,
  format: FileFormat,
): Promise<Uint8Array> =>
  api.getBytes(
    withQuery('/garments/sales-by-attribute/export', {
      groupBy,
      ...range,
      format,
      lang: getLang(),
    }),
  )
