/*
 * Turns the stage of a portal filing into the next thing to do, once as a sentence and once as the
 * control to offer. Both treat a missing filing like one in error, which means starting with the
 * login. The sentence goes by the stage and the form, the control by the stage and whether the
 * login token still holds.
 */
import { trk } from '#/i18n/tr'
import type { GstReturn } from '#/tax/returns/client'
import type { PortalFiling } from '../client'

export type FilingControl = 'login' | 'verify' | 'file' | 'save' | 'submit' | 'evc'

const FIRST = trk('1. Ask the GST portal for an OTP on your registered mobile.')
const LAST = trk("6. Type the filing OTP to file. Only the portal's ARN marks it filed.")

/** What has to be done next for a filing, in words. */
export function stepText(filing: PortalFiling | null, form: GstReturn): string {
  // No filing yet reads as ERROR and so gives step 1. The default takes EVC_SENT and whatever
  // stage is not named above.
  switch (filing?.stage ?? 'ERROR') {
    case 'ERROR':
      return FIRST
    case 'OTP_SENT':
      return trk('2. Type the OTP the portal sent.')
    case 'AUTHENTICATED':
      return form === 'GSTR3B'
        ? trk("3. Upload this month's GSTR-3B figures to the portal.")
        : trk("3. Upload this month's sales to the portal.")
    case 'SAVED':
      return form === 'GSTR3B'
        ? trk('4. Check the upload, submit the figures and set off the tax.')
        : trk('4. Check the portal accepted the upload.')
    case 'SUBMITTED':
      return trk('5. Ask for the filing OTP (EVC).')
    default:
      return LAST
  }
}

/** A login that has lapsed comes first again, wherever the filing stands. */
export function controlOf(filing: PortalFiling | null): FilingControl {
  // The two stages that wait for a typed OTP are tested before the token, so the field for the OTP
  // stays even when tokenValid is false. From there on the token decides: SAVED gives "submit"
  // while it holds and "login" once it has lapsed.
  const stage = filing?.stage
  if (stage === 'OTP_SENT') return 'verify'
  if (stage === 'EVC_SENT') return 'file'
  if (!stage || stage === 'ERROR' || !filing?.tokenValid) return 'login'
  if (stage === 'AUTHENTICATED') return 'save'
  // SUBMITTED ends here as "evc", and so does any stage not tested above.
  return stage === 'SAVED' ? 'submit' : 'evc'
}
