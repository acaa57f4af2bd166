/*
 * Builds the returns screen: a period picker with everything about the picked period under it. The
 * choice lives in Periods, and PeriodWork holds a counter that makes the figures load again after
 * a filing step or an import. Being offline hides the content without unmounting it, so what was
 * typed is still there on reconnecting.
 */
import { Activity, useState } from 'react'
import { tr } from '#/i18n/tr'
import type { Business } from '#/store/sync/business'
import { useBusiness } from '#/settings/business/useBusiness'
import { useConnection } from '#/store/useConnection'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { Choice } from '#/ui/form/Choice'
import { Section } from '../parts/Section'
import { Import2b } from '../gstr2b/Import2b'
import { ItcMatchView } from '../gstr2b/ItcMatchView'
import { filedPeriods } from '../rules/filesQuarterly'
import { type FilingFrequency, periodLabel } from '../rules/returnPeriods'
import { Filings } from './Filings'
import { Gstr1View } from './Gstr1View'
import { Gstr3bView } from './Gstr3bView'
import { PreCheck, TaxSummaryView } from './PreCheck'
import { TaxSettings } from './TaxSettings'

/** The shop's own returns, period by period: worked out here, filed on the portal. */
export function GstReturns({ onBack }: { onBack: () => void }) {
  // Undefined shows the loading rows, while null goes on to Periods and is treated there as a
  // business without settings.
  const business = useBusiness()
  const { online } = useConnection()
  return (
    <Screen
      title={tr('Returns & filing')}
      sub={tr('Prepare here, file on the GST portal, record the ARN here')}
      onBack={onBack}
      online={online}
    >
      {!online && (
        <Note>{tr('Returns are built from your books on the server. Reconnect to see them.')}</Note>
      )}
      {/* Hidden, not gone: a typed ARN outlives a lost connection. */}
      <Activity mode={online ? 'visible' : 'hidden'}>
        {business === undefined ? <LoadingRows rows={3} /> : <Periods business={business} />}
      </Activity>
    </Screen>
  )
}

function Periods({ business }: { business: Business | null }) {
  // Anything but QUARTERLY counts as monthly, a null business included.
  const frequency: FilingFrequency =
    business?.gstFilingFrequency === 'QUARTERLY' ? 'QUARTERLY' : 'MONTHLY'
  const periods = filedPeriods(business ?? {})
  // Holds the user's pick, which counts only while it is still in the list. If a change from
  // monthly to quarterly removes the picked key, the second entry takes over, as it does before
  // any pick.
  const [picked, setPicked] = useState<string | null>(null)
  // The first one is still running.
  const period = periods.find((key) => key === picked) ?? periods[1] ?? ''
  return (
    <>
      <TaxSettings business={business} frequency={frequency} />
      <Choice
        label={tr('PERIOD')}
        value={period}
        options={periods.map((key) => ({ value: key, label: periodLabel(key) }))}
        onChange={setPicked}
      />
      <PeriodWork key={period} period={period} />
    </>
  )
}

/**
 * Periods keys this by period, so another period starts afresh: the counter returns to 0, and a
 * typed ARN or a done sentence is gone.
 */
function PeriodWork({ period }: { period: string }) {
  // Used as the key of the views that only show figures. Going from 0 to 1 makes React discard
  // them and mount new ones, which load again. Filings and Import2b carry no such key and keep
  // their state.
  const [changes, setChanges] = useState(0)
  const readAgain = () => setChanges((before) => before + 1)
  return (
    <>
      <Filings period={period} onChanged={readAgain} />
      <Section title={tr('Pre-check before you file')} startOpen>
        {() => <PreCheck key={changes} period={period} />}
      </Section>
      <Section title={tr('Tax on your sales (summary)')}>
        {() => <TaxSummaryView key={changes} period={period} />}
      </Section>
      <Section title={tr('GSTR-1 — what the return carries')}>
        {() => <Gstr1View key={changes} period={period} />}
      </Section>
      <Section title={tr('GSTR-3B — tax payable')}>
        {() => <Gstr3bView key={changes} period={period} />}
      </Section>
      <Section title={tr('GSTR-2B — import from the portal')}>
        {() => <Import2b period={period} onImported={readAgain} />}
      </Section>
      <Section title={tr('Input credit check — 2B vs your purchases')}>
        {() => <ItcMatchView key={changes} period={period} />}
      </Section>
    </>
  )
}
