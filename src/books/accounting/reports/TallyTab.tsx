/*
 * Lets the user pick masters, voucher periods and earlier years, and shares the resulting files
 * for Tally. The picks live in state, and the file plan is worked out from them again on each
 * render, so the summary, the button and the shared name all follow from one list. No export is
 * requested before the button is pressed; then the share callback fetches the planned files in
 * order and packs them into a ZIP when there are several. Masters stand first in the plan, because
 * vouchers are imported after them.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { todayIso } from '#/billing/calendarDay'
import { tr, trf, trk } from '#/i18n/tr'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { Note } from '#/ui/compact/Note'
import { Button } from '#/ui/form/Button'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { useLoad } from '#/ui/page/useLoad'
import { usePlate } from '#/ui/surfaces/plate'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { useShare } from '#/books/reports/parts/useShare'
import { listFinancialYears, tallyExport } from '../client'
import {
  earlierYears,
  TALLY_PERIOD_IDS,
  tallyBundleName,
  type TallyFile,
  type TallyPart,
  type TallyPeriodId,
  tallyPlan,
} from '../rules/tallyFiles'
import { type ZipEntry, zipStore } from '../rules/zipStore'

/**
 * The Record over TallyPeriodId makes a new period a type error here until it has its words.
 */
const PERIOD_WORDS: Readonly<Record<TallyPeriodId, string>> = {
  month: trk('This month'),
  lastMonth: trk('Last month'),
  quarter: trk('This quarter'),
  lastQuarter: trk('Last quarter'),
  fy: trk('This financial year'),
  lastFy: trk('Last financial year'),
}

/**
 * A new pick goes to the end, so the order of tapping becomes the order of the voucher files:
 * 'lastFy' tapped while 'fy' is on gives ['fy', 'lastFy'], and the older year comes second.
 */
const toggled = <Id,>(ids: readonly Id[], id: Id): readonly Id[] =>
  ids.includes(id) ? ids.filter((one) => one !== id) : [...ids, id]

/** One after another: each is large, and the server works each out anew. */
async function fetched(plan: readonly TallyFile[]): Promise<Uint8Array> {
  const files: ZipEntry[] = []
  for (const { part, name, range } of plan) {
    // Awaiting inside the loop keeps the order of the plan. If one export fails, the error leaves
    // the function before anything is packed, so no partial archive comes out.
    files.push({ name, data: await tallyExport(part, range) })
  }
  const [only] = files
  // A lone file goes out as the bytes received. This test has to agree with the content type
  // passed to share and with the name from tallyBundleName, which both turn on a plan of one as
  // well.
  return files.length === 1 && only ? only.data : zipStore(files)
}

/** The books as files that the accountant's own program takes in. */
export function TallyTab() {
  const t = useTheme()
  const plate = usePlate()
  const [parts, setParts] = useState<readonly TallyPart[]>(['masters', 'vouchers'])
  const [periods, setPeriods] = useState<readonly TallyPeriodId[]>(['fy'])
  const { sharing, problem, share } = useShare<'tally'>()
  const [withEarlier, setWithEarlier] = useState(false)
  const years = useLoad(listFinancialYears)
  const today = todayIso()
  // Empty until the years have loaded, which also keeps the 'Earlier years' chip hidden.
  const earlier = earlierYears(years.data?.bookedLabels ?? [], today)
  // Unticking vouchers leaves the periods in state while tallyPlan ignores them, so ticking it
  // again brings the same choice back. Overlaps shrink the plan: 'month' and 'fy' together give
  // one voucher file.
  const plan = tallyPlan(parts, periods, today, withEarlier ? earlier : [])
  const [only] = plan
  // An empty plan has no first file, so the hint shows where the name would stand.
  const summary =
    plan.length > 1
      ? trf('{0} files, sent together as one ZIP', plan.length)
      : (only?.name ?? tr('Pick masters, or vouchers with at least one period.'))
  return (
    <>
      <Note>
        {tr(
          'In TallyPrime: Gateway → Import → Masters first, then Import → Transactions for the vouchers.',
        )}
      </Note>
      <Label>{tr('What to send')}</Label>
      <View style={styles.chips}>
        <Chips>
          <Chip
            label={tr('Masters (import first)')}
            active={parts.includes('masters')}
            onPress={() => setParts(toggled(parts, 'masters'))}
          />
          <Chip
            label={tr('Vouchers')}
            active={parts.includes('vouchers')}
            onPress={() => setParts(toggled(parts, 'vouchers'))}
          />
        </Chips>
      </View>
      {parts.includes('vouchers') && (
        <>
          <Label>{tr('Which periods (pick as many as you want)')}</Label>
          <View style={styles.chips}>
            <Chips>
              {TALLY_PERIOD_IDS.map((id) => (
                <Chip
                  key={id}
                  label={tr(PERIOD_WORDS[id])}
                  active={periods.includes(id)}
                  onPress={() => setPeriods(toggled(periods, id))}
                />
              ))}
              {earlier.length > 0 && (
                <Chip
                  label={tr('Earlier years')}
                  active={withEarlier}
                  onPress={() => setWithEarlier(!withEarlier)}
                />
              )}
            </Chips>
          </View>
          <Foot>{tr('Importing for the first time? Take every year since you began here.')}</Foot>
        </>
      )}
      <Text style={[styles.summary, { color: t.textPrimary }, plate]}>{summary}</Text>
      <Button
        label={
          plan.length > 1
            ? trf('Make {0} files in one and share', plan.length)
            : tr('Make the file and share')
        }
        busy={sharing !== null}
        disabled={plan.length === 0}
        onPress={() =>
          void share(
            'tally',
            tallyBundleName(plan, today),
            plan.length === 1 ? 'application/xml' : 'application/zip',
            () => fetched(plan),
          )
        }
      />
      <ErrorNote message={problem} />
      <Foot>
        {tr(
          'Masters are your groups, ledgers, parties, units and items. Vouchers are the sales, purchases, receipts, payments and notes in the dates you pick.',
        )}
      </Foot>
    </>
  )
}

const styles = StyleSheet.create({
  chips: { marginTop: -8, marginBottom: 16 },
  summary: { fontFamily: fonts.semibold, fontSize: textSize.label, marginBottom: 4 },
})
