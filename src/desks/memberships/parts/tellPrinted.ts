import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import type { FileResult } from '#/sell/issued/types'

/** Says why a paper did not come out. */
export function tellPrinted(
  result: FileResult,
  title: string,
  without = tr('This phone cannot print here.'),
): void {
  if (result.ok) return
  alert(title, result.reason === 'unavailable' ? without : tr(result.detail ?? ''))
}
