/*
 * Lets a composition shop set its tax rate and see the drafts of its quarterly CMP-08 and yearly
 * GSTR-4. The tab loads the settings and owns them; the rate card saves a new rate and hands the
 * answer back up. The rate is part of the React key of both drafts, so a changed rate mounts them
 * afresh and they load again. Each draft keeps its own typed period and asks the server only when
 * that period is valid.
 */
import { useState } from 'react'
import { said } from '#/net/said'
import { formatPaise } from '#/billing/units'
import { getLang, tr, trc, trf } from '#/i18n/tr'
import { forgetBusiness } from '#/store/sync/business'
import { Btn } from '#/ui/compact/Btn'
import { Chips } from '#/ui/compact/Chips'
import { DoneNote } from '#/ui/compact/DoneNote'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { dateText } from '#/ui/dates'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { Row } from '#/ui/form/Row'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import {
  exportAnnual,
  getCmp08,
  getGstr4,
  getTcsSettings,
  saveTcsSettings,
  type TcsSettings,
} from '../client'
import { ComplianceFigures } from '../parts/ComplianceFigures'
import { ExportButton } from '../parts/ExportButton'
import { PeriodField, usePeriodKey } from '../parts/PeriodField'
import { headsTax, lastFy, lastQuarterKey } from '../rules/lastPeriods'
import { isQuarterKey, isYearKey } from '../rules/periodKeys'
import { TabCard } from '../parts/TabCard'

/** What a shop of the composition scheme files: a statement each quarter, a return each year. */
export function CompositionTab() {
  // Until the settings arrive the rate card is absent, while both drafts already show under a key
  // ending in "undefined". Going from 100 to 500 changes "cmp-08 100" to "cmp-08 500", which also
  // puts a typed quarter back to the last one.
  const settings = useLoad(getTcsSettings)
  return (
    <>
      {settings.data && (
        <CompositionRate settings={settings.data} onSaved={(next) => settings.setData(next)} />
      )}
      {/* Another rate, other tax. */}
      <Cmp08 key={`cmp-08 ${settings.data?.compositionRateBps}`} />
      <Gstr4 key={`gstr-4 ${settings.data?.compositionRateBps}`} />
    </>
  )
}

/**
 * Basis points, divided by 100 for the chips: 1%, 5% and 6%.
 */
const RATES = [100, 500, 600] as const

interface CompositionRateProps {
  settings: TcsSettings
  onSaved: (settings: TcsSettings) => void
}

function CompositionRate({ settings, onSaved }: CompositionRateProps) {
  // Null means that nothing has been picked since the last save, so the saved rate shows through.
  const [chosen, setChosen] = useState<number | null>(null)
  const [done, setDone] = useState('')
  const { busy, problem, book } = useBooking({
    form: 'composition rate',
    doing: tr('change tax settings'),
  })
  // Both can be null for a shop with no rate saved. No chip is then marked, and Save stays hidden
  // because `current` equals the saved value.
  const current = chosen ?? settings.compositionRateBps
  // Only decides which chip is marked as usual; it does not preselect a rate. With no default from
  // the server the 1% chip gets the mark.
  const usual = settings.compositionDefaultBps ?? RATES[0]
  async function keep(): Promise<void> {
    // Removes the note of an earlier save, so "Saved" cannot stand beside a new failure.
    setDone('')
    const saved = await book((keyed) => saveTcsSettings({ compositionRateBps: current }, keyed), {
      replaces: true,
    })
    // Without an answer the choice stays picked and the Save button stays in place for another
    // try.
    if (!saved) return
    // The parent gets the new settings before the choice is cleared, so `current` falls back to
    // the new rate and not the old one. This card has no key tied to the rate, so it stays mounted
    // and can still show its note.
    onSaved(saved)
    forgetBusiness()
    setChosen(null)
    setDone(tr('Saved'))
  }
  return (
    <TabCard>
      <Label>{tr('Composition tax rate')}</Label>
      <Chips
        label={tr('Composition tax rate')}
        items={RATES.map((rate) => ({
          key: String(rate),
          label: `${rate / 100}%${rate === usual ? ` · ${tr('usual for your trade')}` : ''}`,
        }))}
        value={String(current)}
        onChange={(rate) => setChosen(Number(rate))}
      />
      {current !== settings.compositionRateBps && (
        <Btn label={tr('Save')} busy={busy} onPress={() => void keep()} />
      )}
      <DoneNote text={done} onPress={() => setDone('')} />
      <ErrorNote message={problem} />
      <Foot>
        {tr(
          'Ask your CA before changing this. The usual rate for your trade is marked; a different rate is noted for your CA.',
        )}
      </Foot>
    </TabCard>
  )
}

/**
 * The amounts come ready from the server. The tax row adds CGST and SGST, the reverse-charge row
 * adds up its heads, and the total is shown as received, not summed here.
 */
function Cmp08() {
  // `key` is null while the typed text is not a valid quarter. The load is then given null instead
  // of a function, and `hasPeriod` tells ComplianceFigures why there is nothing to show.
  const { typed, setTyped, key } = usePeriodKey(lastQuarterKey(), isQuarterKey)
  const load = useLoad(key === null ? null : () => getCmp08(key), [key])
  return (
    <>
      <PeriodField
        label={tr('Quarter (Q22026 = Jul–Sep 2026)')}
        value={typed}
        onChange={setTyped}
      />
      <ComplianceFigures load={load} rows={3} hasPeriod={key !== null}>
        {({ periodLabel, dueDate, rateBps, outward, inwardReverseCharge, totalTaxPaise }) => (
          <TabCard>
            <Label>
              {trf('CMP-08 · {0} · due {1}', periodLabel, dateText(dueDate, getLang()))}
            </Label>
            <Row label={tr('Sales in the quarter')} value={formatPaise(outward.valuePaise)} />
            <Row
              label={trf('Tax at {0}% (CGST + SGST/UTGST)', rateBps / 100)}
              value={formatPaise(outward.cgstPaise + outward.sgstPaise)}
            />
            <Row
              label={tr('Reverse-charge tax')}
              value={formatPaise(headsTax(inwardReverseCharge))}
            />
            <Row strong label={tr('Tax to pay')} value={formatPaise(totalTaxPaise)} />
            <ExportButton
              label={trc('file', 'Export')}
              make={() => exportAnnual('cmp-08', key ?? '')}
            />
            <Foot>{tr('Draft for your CA to check before filing.')}</Foot>
          </TabCard>
        )}
      </ComplianceFigures>
    </>
  )
}

/**
 * Works like the quarterly draft but with a financial year as its key. Each quarter's row shows
 * two amounts: the sales, then CGST, SGST and reverse-charge tax as one sum. With 500, 500 and 200
 * paise the second amount is 1,200 paise, or 12 rupees. Quarters and notes serve as React keys, so
 * neither may repeat within one answer.
 */
function Gstr4() {
  const { typed, setTyped, key } = usePeriodKey(lastFy(), isYearKey)
  const load = useLoad(key === null ? null : () => getGstr4(key), [key])
  return (
    <>
      <PeriodField
        label={tr('Year (FY2025 = Apr 2025 – Mar 2026)')}
        value={typed}
        onChange={setTyped}
      />
      <ComplianceFigures load={load} rows={3} hasPeriod={key !== null}>
        {({ fyLabel, dueDate, table5, table4, notes }) => (
          <TabCard>
            <Label>{trf('GSTR-4 · {0} · due {1}', fyLabel, dateText(dueDate, getLang()))}</Label>
            {table5.map(({ quarter, outwardValuePaise, cgstPaise, sgstPaise, rcmTaxPaise }) => (
              <Row
                key={quarter}
                label={quarter}
                value={`${formatPaise(outwardValuePaise)} · ${formatPaise(cgstPaise + sgstPaise + rcmTaxPaise)}`}
              />
            ))}
            <Row
              label={tr('Purchases from registered suppliers')}
              value={formatPaise(table4.A.taxablePaise)}
            />
            {notes.map((note) => (
              <Foot key={note}>{said(note)}</Foot>
            ))}
            <ExportButton
              label={tr('Export for your CA')}
              make={() => exportAnnual('gstr-4', key ?? '')}
            />
            <Foot>{tr('Draft for your CA to check before filing.')}</Foot>
          </TabCard>
        )}
      </ComplianceFigures>
    </>
  )
}
