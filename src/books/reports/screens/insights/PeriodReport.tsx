/*
 * Gives the analyses of a period their common frame: the caller's chips, the period picker, and a
 * card with figures, rows and share buttons. usePeriod supplies the range, `ask` is called with
 * it, and the answer goes back to the caller's functions to be turned into content. The caller
 * never handles loading itself.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { trf } from '#/i18n/tr'
import { shortDate } from '#/ui/dates'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Note } from '#/ui/page/Note'
import { useLoad } from '#/ui/page/useLoad'
import { Loaded } from '#/books/reports/parts/Loaded'
import { ShareButtons } from '#/books/reports/parts/ShareButtons'
import { type Stat, Stats } from '#/books/reports/parts/Stats'
import { useFirst } from '#/books/reports/parts/useFirst'
import { usePeriod } from '#/books/reports/parts/usePeriod'
import type { DayRange } from '#/books/reports/rules/dayRange'

interface PeriodReportProps<Answer> {
  /** The view and what is chosen in it: what its file is asked for by. */
  params: Readonly<Record<string, string | number>>
  ask: (range: DayRange) => Promise<Answer>
  note?: string
  stats?: (answer: Answer) => readonly Stat[]
  /** Empty where there is nothing to list. */
  rows: (answer: Answer) => ReactNode[]
  empty: string
  /** Stands in the place of the report, where the server has none. */
  renderInstead?: (answer: Answer) => ReactNode
  children?: ReactNode
}

/**
 * A component of its own because useFirst is a hook, and the list exists only inside the function
 * given to Loaded, where PeriodReport cannot call hooks.
 */
function Rows({ all }: { all: readonly ReactNode[] }) {
  const { first, more } = useFirst(all)
  return (
    <>
      {first}
      {more}
    </>
  )
}

export const periodText = ({ from, to }: Required<DayRange>): string =>
  trf('{0} to {1}', shortDate(from), shortDate(to))

/** An analysis of some days: its choices, the period, its figures, and its rows. */
export function PeriodReport<Answer extends { period?: Required<DayRange> }>({
  params,
  ask,
  note,
  stats,
  rows,
  empty,
  renderInstead,
  children,
}: PeriodReportProps<Answer>) {
  const { range, key, picker } = usePeriod()
  // Nothing is asked until there is a range. The params are a new object on each render, so they
  // are compared as text: going from Top 10 to Top 25 changes `"n":10` to `"n":25`, and an equal
  // object changes nothing.
  const load = useLoad(range && (() => ask(range)), [JSON.stringify(params), key])
  return (
    <>
      {children}
      {picker}
      {note ? <Note whole>{note}</Note> : null}
      <Loaded load={load}>
        {(answer) => {
          // A node from here replaces the whole card, share buttons included. Null or nothing lets
          // the report go on.
          const other = renderInstead?.(answer)
          if (other) return other
          // Only an empty array brings the `empty` text. A note that the caller puts among the
          // rows counts as a row.
          const list = rows(answer)
          // The share buttons get the picked range, not the period written in the answer, together
          // with the same params that key the load.
          return (
            <Card>
              {answer.period && <Body dim>{periodText(answer.period)}</Body>}
              <View style={styles.figures}>{stats && <Stats items={stats(answer)} />}</View>
              {list.length > 0 ? <Rows all={list} /> : <Body>{empty}</Body>}
              <ShareButtons params={{ ...params, from: range?.from, to: range?.to }} />
            </Card>
          )
        }}
      </Loaded>
    </>
  )
}

const styles = StyleSheet.create({
  figures: { marginTop: 10 },
})
