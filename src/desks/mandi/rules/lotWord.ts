import { tr, trf } from '#/i18n/tr'

/** An arrival that waits on the phone has no number yet. */
export const lotWord = (lotNo: number): string =>
  lotNo > 0 ? trf('Lot {0}', lotNo) : tr('New arrival')
