/*
 * Joins the loaded consent rows with the notices on offer and carries a changed choice back to the
 * server. A change goes through `record`, which saves on the server first, then updates what this
 * phone remembers for `AI_PROCESSING`, then reloads, so the rows shown come from the server and
 * not from the tap.
 */
import { getLang, tr } from '#/i18n/tr'
import { ApiError } from '#/net/errors'
import { setAiConsentKnown } from '#/shell/consent/aiGate'
import { type ConsentNotice, type ConsentRow, getConsent, setConsent } from '#/shell/consent/client'
import { CONSENT_CODES, CONSENT_TITLE, type ConsentCode } from '#/shell/privacy/consents'
import { pick } from '#/shell/privacy/triple'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { cacheVoiceConsent } from './voiceConsent'

export interface OfferedNotice extends ConsentNotice {
  code: ConsentCode
}

/** It counts until the notice changes. */
export const isAgreed = (row: ConsentRow | undefined): boolean =>
  Boolean(row?.granted && !row.restatementNeeded)

/** What the person has agreed to, and how they change it. */
export function useConsents() {
  const load = useLoad(getConsent)
  const { running, book } = useBooking({
    why: (error) => (error instanceof ApiError ? error.message : tr('Could not save that choice')),
  })

  // Keeps the order of `CONSENT_CODES`. A code without a notice, or whose notice has `active:
  // false`, drops out; a notice with no `active` at all stays. Until the load has data the list is
  // empty.
  const offered = CONSENT_CODES.flatMap((code): OfferedNotice[] => {
    const notice = load.data?.notices.find((one) => one.code === code)
    return notice && notice.active !== false ? [{ ...notice, code }] : []
  })

  async function record(code: ConsentCode, granted: boolean): Promise<void> {
    const isSaved = await book(() => setConsent(code, granted), {
      step: code,
      failed: pick(CONSENT_TITLE[code], getLang()),
    })
    // After a failed save the phone's own flags must stay as they were, or they would claim a
    // consent the server does not hold.
    if (!isSaved) return
    if (code === 'AI_PROCESSING') {
      setAiConsentKnown(granted)
      cacheVoiceConsent(granted).catch(() => {
        // Voice billing then asks the server.
      })
    }
    await load.reload()
  }

  return {
    load,
    offered,
    saving: running,
    record,
    rowOf: (code: ConsentCode) => load.data?.state.find((row) => row.code === code),
  }
}
