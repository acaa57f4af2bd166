/*
 * Changes the prefix, the next number or both for one document type. The series is read from the
 * server first, because the write is addressed by the fiscal year and series found there and the
 * new format is built on the current one. Of the two changeable values, only what is given or
 * differs is sent.
 */
import { GuideSaveError, type SaveContext, type SaveResult } from '#/trade/rules/guide/guideSave'
import type { PreparedOf } from '#/assistant/rules/preparedAction'
import { tr } from '#/i18n/tr'
import { numberingSeries, saveNumberingSeries } from '#/settings/business/client'
import { cleanCode } from '#/settings/business/rules/seriesFormat'
import { formatWith } from '../rules/newNumbers'
import { forForm, nothingToChange, unsent } from './found'

export async function saveNumbering(
  { docType, changes, before }: PreparedOf<'edit_numbering'>,
  { online, keyed }: Pick<SaveContext, 'online' | 'keyed'>,
): Promise<SaveResult> {
  if (!online) {
    throw new GuideSaveError(tr('Changing numbering needs the internet. Nothing was changed.'))
  }
  const { next } = changes
  const prefix = cleanCode(changes.prefix ?? '')
  // Compared with null rather than by truth, so that a next number of 0 still counts as a change.
  if (!prefix && next == null) throw nothingToChange()
  const { documents } = await unsent(numberingSeries)
  const card = documents.find(({ documentType }) => documentType === docType)
  const numberFormat = card && formatWith(card, prefix)
  if (!card || !numberFormat) {
    throw forForm(tr('These numbers have a form of their own. Open the form to change them.'))
  }
  await saveNumberingSeries(
    {
      documentType: docType,
      fiscalYear: card.fiscalYear,
      series: card.series,
      ...(numberFormat !== card.numberFormat && { numberFormat }),
      ...(next != null && { nextNumber: next }),
    },
    keyed,
  )
  // When only the next number changes, prefix is empty and the answer carries the earlier prefix.
  return { name: prefix || (before?.prefix ?? ''), queued: false }
}
