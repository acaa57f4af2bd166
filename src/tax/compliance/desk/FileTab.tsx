/*
 * Lets the user choose a return and a period, loads the filing for that pair and shows the step
 * that comes next. The form and the period key drive two loads: the filing itself and, for GSTR3B,
 * a preview of the tax to pay in cash. A pressed step goes from FilingStep through run into the
 * booking hook, and the session that comes back is written over the loaded status, so the next
 * render moves on. Where the status says that nothing is connected, the tab tells how to file by
 * hand instead.
 */
import { useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { said } from '#/net/said'
import { formatPaise } from '#/billing/units'
import { tr, trk } from '#/i18n/tr'
import { Chips } from '#/ui/compact/Chips'
import { FieldLabel } from '#/ui/compact/FieldLabel'
import { Foot } from '#/ui/compact/Foot'
import { Note } from '#/ui/compact/Note'
import { Row } from '#/ui/form/Row'
import { useLoad } from '#/ui/page/useLoad'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { GstReturn } from '#/tax/returns/client'
import { useBooking } from '#/ui/page/useBooking'
import {
  type FilingStatus,
  getFiling,
  getGstr3bPreview,
  type Gstr3bPreview,
  type PortalFiling,
} from '../client'
import { ComplianceFigures } from '../parts/ComplianceFigures'
import { PeriodField, usePeriodKey } from '../parts/PeriodField'
import { stepText } from '../rules/filingSteps'
import { lastMonthKey } from '../rules/lastPeriods'
import { isReturnKey } from '../rules/periodKeys'
import { FilingStep, type RunStep } from './FilingStep'
import { LeftToPay } from '../parts/LeftToPay'
import { TabCard } from '../parts/TabCard'

/** Files a return on the portal, one step at a time. Only the portal's number says that it is filed. */
export function FileTab() {
  const [form, setForm] = useState<GstReturn>('GSTR1')
  const { typed, setTyped, key } = usePeriodKey(lastMonthKey(), isReturnKey)
  // A null key asks for nothing, which is the case until the typed period passes isReturnKey.
  const load = useLoad(key === null ? null : () => getFiling(key, form), [key, form])
  // GSTR1 has no cash tax to show, so it passes null here. Neither dependency changes when a step
  // is done, so the figures stay as they were loaded for this period.
  const preview = useLoad(key !== null && form === 'GSTR3B' ? () => getGstr3bPreview(key) : null, [
    key,
    form,
  ])
  // A session that came back shows that the connection works, so the status is put together here
  // as connected, with no second request. Both run and the hook's onFound end up here.
  const found = (session: PortalFiling) =>
    load.setData({ connected: true, registrationLive: true, message: null, session })
  // The name holds the return and the period, so a booking for one return is not taken for that of
  // another.
  const { busy, problem, book, clear } = useBooking<PortalFiling>({
    form: `filing ${form} ${key}`,
    doing: tr('file GST returns'),
    onFound: found,
  })

  // Passes on whether the step went through. FilingStep needs the answer to know if a typed code
  // is used up, so a null session has to come out as false.
  const run: RunStep = async (step, send) => {
    const session = await book(send, { step })
    if (session) found(session)
    return session !== null
  }

  return (
    <>
      <FieldLabel>{tr('Return to file')}</FieldLabel>
      <Chips<GstReturn>
        label={tr('Return to file')}
        items={[
          { key: 'GSTR1', label: 'GSTR-1' },
          { key: 'GSTR3B', label: 'GSTR-3B' },
        ]}
        value={form}
        onChange={(next) => {
          // A step that is under way belongs to the return that it began with.
          if (busy) return
          clear()
          setForm(next)
        }}
      />
      <PeriodField
        label={tr('Month (082026) or quarter (Q22026)')}
        value={typed}
        disabled={busy}
        onChange={(next) => {
          // There is no busy check here as there is for the chips: the field is disabled while a
          // step is under way.
          clear()
          setTyped(next)
        }}
      />
      <ComplianceFigures load={load} rows={2} hasPeriod={key !== null}>
        {(status) =>
          status.connected ? (
            <Filing
              key={`${key} ${form}`}
              filing={status.session}
              preview={preview.data}
              form={form}
              period={key ?? ''}
              busy={busy}
              onRun={run}
            />
          ) : (
            <Note>{tr(notConnected(status, form))}</Note>
          )
        }
      </ComplianceFigures>
      {problem !== '' && <Note tone="danger">{problem}</Note>}
    </>
  )
}

/**
 * Gives the text as a translation key, which the caller passes to tr. An explicit false for
 * registrationLive gets the wording about registration; any other value falls through to the one
 * about adding a key.
 */
function notConnected({ registrationLive }: FilingStatus, form: GstReturn): string {
  if (registrationLive === false) {
    return form === 'GSTR1'
      ? trk(
          'Available after registration. Until then, download the GSTR-1 file in Returns & filing and upload it on the GST portal.',
        )
      : trk(
          'Available after registration. Until then, take the figures from the GSTR-3B report in Reports and file them on the GST portal.',
        )
  }
  return form === 'GSTR1'
    ? trk(
        'Not connected — add your key. Until then, download the GSTR-1 file in Returns & filing and upload it on the GST portal.',
      )
    : trk(
        'Not connected — add your key. Until then, take the figures from the GSTR-3B report in Reports and file them on the GST portal.',
      )
}

/**
 * All but filing and preview goes on to FilingStep untouched, as the rest object step.
 */
interface FilingProps {
  /**
   * Null while no session has been started for this return and period.
   */
  filing: PortalFiling | null
  /**
   * Undefined until it is loaded, and for GSTR1, which asks for none.
   */
  preview: Gstr3bPreview | undefined
  form: GstReturn
  period: string
  busy: boolean
  onRun: RunStep
}

/**
 * The caller gives this a key made of period and form, so changing either mounts it afresh and a
 * user name or code typed for one return is not carried into another.
 */
function Filing({ filing, preview, ...step }: FilingProps) {
  const t = useTheme()
  const text = [styles.step, { color: t.textPrimary }]
  // A filed return has no step left, so this returns before FilingStep is reached. The number is
  // selectable so that it can be copied.
  if (filing?.stage === 'FILED') {
    return (
      <TabCard>
        <Text selectable style={text}>{`${tr('Filed — ARN')} ${filing.arn ?? ''}`}</Text>
      </TabCard>
    )
  }
  // The last error stands below the step and does not replace it, so the step can be tried again.
  return (
    <TabCard>
      <Text style={text}>{tr(stepText(filing, step.form))}</Text>
      {preview && <CashToPay preview={preview} />}
      <FilingStep filing={filing} {...step} />
      {filing?.lastError ? <Foot>{said(filing.lastError)}</Foot> : null}
    </TabCard>
  )
}

/**
 * CashToPay looks these up by the codes in the preview, so a new code needs its text here too. trk
 * marks the texts for translation; tr turns them into the user's language when they are shown.
 */
const WARNINGS = {
  INTER_STATE_TABLE_EMPTY: trk(
    'Table 3.2 (supplies to unregistered buyers, composition dealers and UIN holders, by state) is sent empty. Fill it on the portal if you have any.',
  ),
  BROUGHT_FORWARD_FROM_BOOKS: trk(
    'Credit brought forward comes from your books. The portal credit ledger is the record; if it differs, the portal refuses the set-off.',
  ),
  NOT_ACCEPTED: trk(
    'Credit is claimed on supplier bills that you rejected or keep pending. Returns & filing names them under GSTR-3B.',
  ),
  CASH_LEDGER_NEEDED: trk(
    'Pay this cash tax into your portal cash ledger (challan) before you submit.',
  ),
} as const

function CashToPay({ preview }: { preview: Gstr3bPreview }) {
  // Without a paid amount in the preview, 0 stands in, and the net row below is left out because
  // it would equal what is left to pay.
  const { offset, paidPaise = 0, warnings } = preview
  // Adds the cash part of each entry in the offset; an empty offset gives 0. With ₹5,400 in cash
  // tax and ₹1,800 paid, the rows read 5,400, 1,800 and 3,600.
  const cash = Object.values(offset).reduce((sum, { cashPaise }) => sum + cashPaise, 0)
  return (
    <>
      {paidPaise > 0 && <Row label={tr('Net tax payable')} value={formatPaise(cash)} />}
      <LeftToPay taxPaise={cash} paidPaise={paidPaise} />
      {warnings.map((code) => (
        <Foot key={code}>{tr(WARNINGS[code])}</Foot>
      ))}
    </>
  )
}

const styles = StyleSheet.create({
  step: { fontFamily: fonts.semibold, fontSize: textSize.body, lineHeight: 21 },
})
