/*
 * Joins the shop's saved print settings and what has been typed since into one form. The loaded
 * settings are the base and the typed record lies over them, so a reload never has to be merged by
 * hand. What is sent, and whether anything counts as typed, both come from printChanges and not
 * from the typed record itself. A save runs in a fixed order: book, then reload, then the typed
 * values are dropped, so the boxes do not fall back to the old settings in between.
 */
import { useState } from 'react'
import { useDocKind } from '#/billing/useSeller'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { useTradeView } from '#/trade/useTradeView'
import { problemText } from '#/ui/page/failures'
import { useBooking } from '#/ui/page/useBooking'
import type { LoadState } from '#/ui/page/useLoad'
import { savePrintSettings } from '#/settings/business/client'
import {
  HSN_DOCS,
  hsnSummaryOffered,
  printChanges,
  printDocsFor,
  type PrintForm,
  printFormOf,
  printProblem,
  QR_DOCS,
  BANK_FIELDS,
} from '#/settings/business/rules/printForm'
import type { PrintSettings } from '#/settings/business/rules/printSettings'
import { stillTyped } from '#/ui/form/stillTyped'

export type PrintFormState = NonNullable<ReturnType<typeof usePrintForm>>

/** What was typed over the shop's print settings. A later answer fills only what nobody has touched. */
export function usePrintForm({ data: settings, reload }: LoadState<PrintSettings>) {
  const { ready, profile } = useTradeView()
  const docKind = useDocKind()
  const [typed, setTyped] = useState<Partial<PrintForm>>({})
  const { busy, book } = useBooking({
    form: 'print settings',
    why: (error) => problemText(error, tr('print settings')),
    failed: tr('Could not save'),
  })
  // The hooks above must run on every render, so this return has to stay below them.
  if (!settings) return null

  const form = { ...printFormOf(settings, profile), ...typed }
  const changes = printChanges(settings, typed)
  const { hsnSummaryDocumentTypes: savedHsn } = settings
  // Until the trade view is ready, each setting counts as present, so the MRP and salesperson
  // options are offered while the profile is still unknown.
  const has = (setting: (typeof profile.settings)[number]) =>
    !ready || profile.settings.includes(setting)

  const save = async () => {
    if (Object.keys(changes).length === 0) {
      alert(tr('Nothing changed'))
      return
    }
    // When the booking does not succeed, the typed values stay in the form and can be sent again.
    if (!(await book(() => savePrintSettings(changes)))) return
    await reload()
    // Here typed is the record as it was when this save began, while now may hold more, typed
    // during the wait. Both are handed over so that newer typing can be told from what was sent.
    setTyped((now) => stillTyped(now, typed))
    const isBank = (key: string) => BANK_FIELDS.some((field) => field.key === key)
    // If only bank fields changed while the bank details are switched off, just the second
    // sentence is shown. If another setting changed as well, both are.
    const hidesBank = !form.showBankOnInvoice && Object.keys(changes).some(isBank)
    const words = [
      ...(hidesBank && Object.keys(changes).every(isBank)
        ? []
        : [tr('Your next printed or shared bill carries these.')]),
      ...(hidesBank
        ? [tr('Bills do not show the bank details: “Print bank details on bills” is off.')]
        : []),
    ]
    alert(tr('Saved'), words.join('\n'))
  }
  return {
    form,
    busy,
    isTyped: Object.keys(changes).length > 0,
    hasProblem: (['bankIfsc', 'bankUpiId', 'googleReviewUrl'] as const).some((key) =>
      printProblem(form, key),
    ),
    set: (next: Partial<PrintForm>) => setTyped((now) => ({ ...now, ...next })),
    /** Changes a list as it is then: two quick taps are two changes. */
    turn: (key: 'upiQrDocumentTypes' | 'hsnSummaryDocumentTypes', value: string) =>
      setTyped((now) => {
        // An untouched list starts from the form's own. From ['a'], a tap on 'b' gives ['a', 'b'],
        // and a further tap on 'a' gives ['b'].
        const list = now[key] ?? form[key]
        const next = list.includes(value) ? list.filter((one) => one !== value) : [...list, value]
        return { ...now, [key]: next }
      }),
    qrDocs: printDocsFor(QR_DOCS, profile, settings.upiQrDocumentTypes),
    hsnDocs: hsnSummaryOffered(docKind) ? printDocsFor(HSN_DOCS, profile, savedHsn) : [],
    hsnByLayout: !savedHsn && typed.hsnSummaryDocumentTypes === undefined,
    offersMrp: has('mrpColumn') || !form.showMrpColumn,
    offersSalesperson: has('salespersonPrint') || form.showSalesperson,
    save: () => void save(),
  }
}
