import { tr } from '#/i18n/tr'
import { ApiError, codeOf } from '#/net/errors'
import { confirm } from '#/ui/doc/confirm'

/**
 * Tells that another device has saved the record since the form was opened; false for any other failure.
 * Nothing typed is lost: the form stays, and `saveOver` puts it in the place of what was saved there.
 */
export function tellSavedElsewhere(error: unknown, saveOver: () => void): boolean {
  if (!(error instanceof ApiError) || codeOf(error.details) !== 'CHANGED_MEANWHILE') return false
  confirm(
    tr('Changed on another device'),
    tr(
      'Somebody saved this since you opened it. What you typed is still here. If you save it now, it replaces what was changed there.',
    ),
    tr('Save mine'),
    saveOver,
    true,
  )
  return true
}
