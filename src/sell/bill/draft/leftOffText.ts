import { tr, trf } from '#/i18n/tr'

/** For a bill that comes back, or is made once more, without some of its items. */
export const leftOffText = (count: number): string =>
  count === 1
    ? tr('1 item of this bill is no longer in your items and was left off. Check the total.')
    : trf(
        '{0} items of this bill are no longer in your items and were left off. Check the total.',
        count,
      )
