import type { OfflineNumber } from '#/billing/billOptions'
import { trk } from '#/i18n/tr'
import { renderNumber } from '#/settings/business/rules/seriesFormat'

export const MAX_DOCUMENT_NUMBER_LENGTH = 16

export const renderDocumentNumber = (
  format: string,
  { series, fiscalYear, sequence }: Pick<OfflineNumber, 'series' | 'fiscalYear' | 'sequence'>,
): string => renderNumber(format, fiscalYear, sequence, series)

/** Why a number cannot stand on a tax invoice. */
export function documentNumberProblem(number: string): string | null {
  if (!/^[A-Za-z0-9/-]+$/.test(number)) {
    return trk('This bill number uses a character Rule 46(b) does not allow.')
  }
  return number.length > MAX_DOCUMENT_NUMBER_LENGTH
    ? trk(
        'This phone has used up its offline bill numbers for the year. Connect to the internet to bill.',
      )
    : null
}

/** Names such as "INVM1" belong to the number lines of devices. */
export const isPickableSeries = (series: string): boolean =>
  !/^INV[MDP](0|[1-9]\d*)$/.test(series) && !/^(MOB|DESK)$/i.test(series)
