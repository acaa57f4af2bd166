/*
 * Holds the GST registration form as two layers, the profile from the server and the fields typed
 * over it. From these each render derives the full form, the difference to be sent, and which
 * fields are wrong. Until a profile is there the result carries just the state of the load; after
 * that everything sits under loaded. Saving sends the difference through useRuledChange, and
 * success empties the typed layer and reads the profile again.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { whyFailed } from '#/ui/compact/whyFailed'
import { useHeld } from '#/ui/page/leaving'
import { useLoad } from '#/ui/page/useLoad'
import { getBusinessProfile } from '#/settings/business/client'
import { refreshKeptCopies } from '#/settings/business/refreshKeptCopies'
import {
  beginsGst,
  isCroreText,
  isGstDay,
  registrationChange,
  type RegistrationForm,
  registrationFormOf,
} from '#/settings/business/rules/registrationForm'
import { runsBusiness } from '#/settings/business/rules/roles'
import { useRuledChange } from '../change/useRuledChange'

/** How the shop is registered: what the server holds, and what is typed over it. */
export function useRegistration(businessId: string) {
  const {
    data: profile,
    error,
    reload,
  } = useLoad(() => getBusinessProfile(businessId), [businessId])
  // Holds just the fields that were touched, so the others go on following the profile when it is
  // loaded again.
  const [typed, setTyped] = useState<Partial<RegistrationForm>>({})
  const [note, setNote] = useState('')
  // Counts touched fields, so a value typed back to what it was still counts as held, even where
  // it leaves nothing to save.
  useHeld(Object.keys(typed).length > 0 ? 'typed' : null)

  // Runs after the server has taken the change. Emptying the typed layer lets the reloaded profile
  // show through; left in place, the old text would go on covering the server's values.
  const saved = async () => {
    setTyped({})
    setNote(tr("Saved. The facts below are the server's reading of it."))
    await refreshKeptCopies()
    await reload()
  }
  // The same note carries success and failure, so the later message replaces the earlier one. A
  // failure leaves typed as it is, and the user can correct it and save again.
  const { busy, send, asked } = useRuledChange(businessId, saved, (_, failure) =>
    setNote(whyFailed(failure, tr('change the GST registration'))),
  )
  // Stands below all the hooks so that their order never changes. With an error and no profile,
  // loading is false and the caller can offer reload.
  if (!profile) return { loading: !error, error, reload }

  // The spread order decides: typed comes last and wins. If the server's form has turnover "1.2"
  // and typed is { turnover: "1.5" }, the form shows "1.5" and takes all other fields from the
  // server.
  const form = { ...registrationFormOf(profile), ...typed }
  const change = registrationChange(profile, form)
  // True marks a field as wrong. The day is judged only when this change begins GST, so at other
  // times whatever stands in it cannot block the save.
  const isWrong = {
    turnover: !isCroreText(form.turnover),
    highest: !isCroreText(form.highest),
    gstDay: beginsGst(profile, form) && !isGstDay(form.gstDay),
  }
  const isChanged = Object.keys(change).length > 0
  // mayEdit depends on the role alone, while canEdit also turns false during a save. Thus a view
  // can tell a reader who has no right to edit from an owner who has to wait a moment.
  return {
    loaded: {
      profile,
      form,
      isWrong,
      note,
      busy,
      asked,
      canEdit: runsBusiness(profile) && !busy,
      mayEdit: runsBusiness(profile),
      isChanged,
      canSave: isChanged && !Object.values(isWrong).includes(true),
      // The note speaks of the last save, so it is cleared as soon as something new is typed.
      // Merging into the latest state keeps fields that were set in quick succession.
      set: (next: Partial<RegistrationForm>) => {
        setNote('')
        setTyped((now) => ({ ...now, ...next }))
      },
      // Sends the difference and not the whole form, so untouched fields are not written back. It
      // does not ask canSave, so whatever calls it has to do so first.
      save: () => {
        setNote('')
        send(change)
      },
    },
  }
}

/**
 * The early return has no loaded, so its type includes undefined; NonNullable takes that out for
 * the views that are drawn after loading.
 */
export type Registration = NonNullable<ReturnType<typeof useRegistration>['loaded']>
