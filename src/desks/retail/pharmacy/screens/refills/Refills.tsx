/*
 * Shows the refills of a chosen period as two lists, due and lapsed, with one card for each group.
 * The period becomes two days counted from today in India, and those two days drive a single load
 * that brings both lists. The lines are then grouped by groupRefills, counted for the chips and
 * filtered by status. Switching the list or the done chip works on the loaded data, while another
 * period changes the days and so asks again.
 */
import { dayPlus } from '#/billing/lawDays'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trf, trk } from '#/i18n/tr'
import { Chips } from '#/ui/compact/Chips'
import { indiaDayOf } from '#/ui/dates'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Note } from '#/ui/page/Note'
import { useLoad } from '#/ui/page/useLoad'
import { Answer } from '#/desks/kit/Answer'
import { getRefills } from '#/desks/retail/pharmacy/care/client'
import { groupRefills, type RefillGroup } from '#/desks/retail/pharmacy/rules/refills'
import { RefillCard } from './RefillCard'

/**
 * Both offsets count days from today: if today is 10 March, the first window runs from 3 March to
 * 17 March. The first entry also serves as the fallback when no key matches.
 */
const WINDOWS = [
  { key: 'weeks', label: trk('Last week and next week'), from: -7, to: 7 },
  { key: '30', label: trk('Next 30 days'), from: 0, to: 30 },
  { key: '60', label: trk('Next 60 days'), from: 0, to: 60 },
] as const

type WindowKey = (typeof WINDOWS)[number]['key']
type Shown = 'due' | 'lapsed'

/**
 * Fills the sentence above the lapsed list while the answer has not brought its own
 * lapsedAfterDays, since that sentence stands outside Answer and is drawn during loading too.
 */
const LAPSED_AFTER_DAYS = 30

/**
 * Counts groups, not medicines, and leaves out DONE even when done groups are on view: two waiting
 * and one done still read as 2 above three cards.
 */
const waiting = (groups: readonly RefillGroup[]): number =>
  groups.filter(({ status }) => status !== 'DONE').length

/** Who runs out of a medicine soon, with a message to each. */
export function Refills() {
  const [window, setWindow] = useState<WindowKey>('weeks')
  const [view, setView] = useState<Shown>('due')
  const [showsDone, setShowsDone] = useState(false)
  const today = indiaDayOf(Date.now())
  const days = WINDOWS.find(({ key }) => key === window) ?? WINDOWS[0]
  // Worked out at each render, so the first render after midnight in India moves both days and
  // thereby loads again.
  const [from, to] = [dayPlus(today, days.from), dayPlus(today, days.to)]
  const load = useLoad(() => getRefills({ from, to }), [from, to])

  const { items = [], lapsed = [], lapsedAfterDays = LAPSED_AFTER_DAYS } = load.data ?? {}
  // A line that comes in both lists counts as due: with a and b due, and b and c lapsed, the
  // lapsed list keeps c alone. Without this the same line would be counted on both chips.
  const isDue = new Set(items.map(({ lineId }) => lineId))
  const groups = {
    due: groupRefills(items),
    lapsed: groupRefills(lapsed.filter(({ lineId }) => !isDue.has(lineId))),
  }

  const shown = groups[view].filter(({ status }) => showsDone || status !== 'DONE')
  return (
    <>
      <Note>
        {tr(
          'One message for each person, with all their medicines, in their language. WhatsApp opens the message — you press send.',
        )}
      </Note>
      <Chips
        label={tr('Period')}
        items={WINDOWS.map(({ key, label }) => ({ key, label: tr(label) }))}
        value={window}
        onChange={setWindow}
      />
      <Chips<Shown>
        label={tr('Refills')}
        items={[
          { key: 'due', label: trf('Due ({0})', waiting(groups.due)) },
          { key: 'lapsed', label: trf('Lapsed ({0})', waiting(groups.lapsed)) },
        ]}
        value={view}
        onChange={setView}
      />
      <View style={styles.done}>
        <Chip
          label={tr('Show done')}
          active={showsDone}
          onPress={() => setShowsDone((shows) => !shows)}
        />
      </View>
      {view === 'lapsed' && (
        <Body dim>
          {trf('Did not come back {0} days after the refill fell due.', lapsedAfterDays)}
        </Body>
      )}
      <Answer load={load}>
        {() =>
          shown.length === 0 ? (
            <Card>
              <Body>{view === 'due' ? tr('No refills due.') : tr('Nobody has lapsed.')}</Body>
            </Card>
          ) : (
            shown.map((group) => <RefillCard key={group.contactId} group={group} />)
          )
        }
      </Answer>
    </>
  )
}

const styles = StyleSheet.create({ done: { flexDirection: 'row', marginBottom: 14 } })
