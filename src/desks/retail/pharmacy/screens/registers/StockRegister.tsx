/*
 * Shows the stock of Schedule X and NDPS medicines over a period, each with its movements below
 * it. The period and the schedule feed both the load and the export. Every loaded item becomes a
 * Ledger, which draws a summary line from the item's own figures and then its entries with their
 * running balance. The figures are shown as they arrive; nothing is added up here.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useFirst } from '#/books/reports/parts/useFirst'
import { tr, trc, trf } from '#/i18n/tr'
import { shortDate } from '#/ui/dates'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { useLoad } from '#/ui/page/useLoad'
import { useTheme } from '#/ui/theme/theme'
import { Line } from '#/desks/kit/Line'
import { Answer } from '#/desks/kit/Answer'
import { usePeriod } from '#/desks/kit/usePeriod'
import { exportControlledRegister, getControlledRegister } from '#/desks/retail/pharmacy/client'
import { Filters } from '#/desks/kit/Filters'
import { ScheduleChips, scheduleWord } from '#/desks/retail/pharmacy/parts/ScheduleChips'
import { there } from '#/desks/retail/pharmacy/parts/there'
import { ledgerCells } from '#/desks/retail/pharmacy/rules/registerCells'
import type { ControlledItem, LedgerEntry } from '#/desks/retail/pharmacy/rules/registerRows'

/**
 * These two make up the chips and the type of the chosen schedule.
 */
const COUNTED = ['X', 'NDPS'] as const

/** The medicines that have to be accounted for tablet by tablet. */
export function StockRegister() {
  const { range, key, chosen, picker } = usePeriod()
  const [schedule, setSchedule] = useState<(typeof COUNTED)[number]>()
  // Nothing is asked for until there is a range. A change of period or of schedule loads again,
  // and an undefined schedule names neither of the two.
  const load = useLoad(range && (() => getControlledRegister(range, schedule)), [key, schedule])
  return (
    <>
      <Filters
        chosen={[scheduleWord(schedule), chosen]}
        file={{
          name: 'controlled-drug-register',
          disabled: !range,
          get: (format) => exportControlledRegister(range ?? {}, format, schedule),
        }}
      >
        {picker}
        <ScheduleChips schedules={COUNTED} value={schedule} onChange={setSchedule} />
      </Filters>
      <Answer load={load}>
        {({ items }) => (
          <Card>
            <Body strong>{tr('Schedule X / NDPS stock register')}</Body>
            {items.length === 0 && (
              <Body dim>
                {tr(
                  'No Schedule X or NDPS medicine is on your list. Set the schedule on the medicine.',
                )}
              </Body>
            )}
            {items.map((item) => (
              <Ledger key={item.productId} item={item} />
            ))}
          </Card>
        )}
      </Answer>
    </>
  )
}

/** One medicine, and under it all that moved it. */
function Ledger({ item }: { item: ControlledItem }) {
  const t = useTheme()
  // A long ledger is cut to its first 50 entries, and what useFirst returns as more stands below
  // them. Entries are keyed by their position, so they should hold no state of their own that has
  // to follow an entry when the list changes. A medicine without entries shows its summary alone,
  // without the bordered block.
  const { first, more } = useFirst(item.entries, 50)
  return (
    <>
      <Line {...summaryOf(item)} />
      {first.length > 0 && (
        <View style={[styles.entries, { borderLeftColor: t.divider }]}>
          {first.map((entry, at) => (
            <Line key={at} first={at === 0} {...entryOf(entry)} />
          ))}
          {more}
        </View>
      )}
    </>
  )
}

/**
 * Quantities are compared as text: other is left out when it is exactly '0', while opening,
 * received and sold are shown even at zero. So an item with 10 opening, 5 received, 3 sold and
 * other at '0' has three parts in its second line.
 */
const summaryOf = ({
  drug,
  schedule,
  opening,
  received,
  sold,
  other,
  closing,
}: ControlledItem) => ({
  title: `${drug} · ${schedule}`,
  sub: dotted([
    `${tr('Opening')} ${opening}`,
    `${trc('stock', 'Received')} ${received}`,
    `${tr('Sold')} ${sold}`,
    other !== '0' && `${tr('Other')} ${other}`,
  ]),
  right: `${tr('Closing')} ${closing}`,
})

function entryOf(entry: LedgerEntry) {
  // Taken by position from ledgerCells, which also receives the date format and the translator, so
  // date and kind arrive ready to show.
  const [date, kind, billNo, party, batch, qtyIn, qtyOut, balance] = ledgerCells(
    entry,
    shortDate,
    tr,
  )
  // An entry counts as coming in when its qtyIn cell is not empty, and otherwise as going out.
  // With a balance of 40 after 10 came in it reads +10 → 40, and after 2 more went out -2 → 38.
  return {
    title: `${date} · ${kind}`,
    sub: dotted([there(billNo), there(party), there(batch) && trf('Batch {0}', batch)]),
    right: `${qtyIn ? `+${qtyIn}` : `-${qtyOut}`} → ${balance}`,
  }
}

const styles = StyleSheet.create({
  entries: { borderLeftWidth: 2, paddingLeft: 12, marginBottom: 10 },
})
