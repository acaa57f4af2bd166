import { tr, trc } from '#/i18n/tr'
import type { DocTag } from '#/ui/doc/Tag'

/** The word for the state of a contract or a visit. */
export function statusTag(status: string): DocTag {
  switch (status) {
    case 'ACTIVE':
      return { label: trc('contract', 'Running'), tone: 'done' }
    case 'RENEWED':
      return { label: tr('Renewed'), tone: 'off' }
    case 'DONE':
      return { label: tr('Done'), tone: 'done' }
    case 'SKIPPED':
      return { label: tr('Skipped'), tone: 'off' }
    case 'DUE':
      return { label: tr('To do'), tone: 'wait' }
    default:
      return { label: tr('Cancelled'), tone: 'off' }
  }
}
