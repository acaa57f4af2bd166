/*
 * Puts the restaurant's reports for a chosen period on one screen. The period gives a first and a
 * last day, which drive the loading of the report. Sales, tips and cancelled dishes are drawn from
 * that one answer, while the ingredients card gets the days themselves. The food cost card is
 * given no period, so the choice above does not reach it.
 */
import { useState } from 'react'
import { Answer } from '#/desks/kit/Answer'
import { useDesk } from '#/desks/kit/Desk'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { useTradeView } from '#/trade/useTradeView'
import { DocFrame } from '#/ui/doc/DocFrame'
import { Note } from '#/ui/doc/Note'
import { Segment } from '#/ui/page/Segment'
import { useLoad } from '#/ui/page/useLoad'
import { restaurantReport } from '../client'
import { FoodCostCard } from '../parts/FoodCostCard'
import { IngredientsUsedCard } from '../parts/IngredientsUsedCard'
import { CancelledDishes } from './CancelledDishes'
import { daysOf, type ReportPeriod } from './daysOf'
import { ReportFiles } from './ReportFiles'
import { Sales } from './Sales'
import { Tips } from './Tips'

/** The morning after: what sold, when, and what was thrown away. */
export function RestaurantReportsScreen() {
  const { back } = useDesk()
  const { online } = useConnection()
  const { ready, prefOn } = useTradeView()
  const [period, setPeriod] = useState<ReportPeriod>('7')
  // Worked out on each render, with today counted in: '7' goes back six days, so on the 10th it
  // runs from the 4th to the 10th.
  const { from, to } = daysOf(period)
  // The days are strings and compare by value, so a render on the same day with the same period
  // leaves these dependencies unchanged.
  const load = useLoad(() => restaurantReport(from, to), [from, to])
  return (
    <DocFrame
      title={tr('Restaurant reports')}
      sub={tr('Menu value of settled tables, before discount and GST')}
      onBack={back}
      online={online}
    >
      <Segment
        items={[
          ['today', tr('Today')],
          ['7', tr('7 days')],
          ['30', tr('30 days')],
        ]}
        value={period}
        onChange={setPeriod}
      />
      <Note>{tr('Cancelled bills are left out and credit notes are taken off.')}</Note>
      <ReportFiles period={period} disabled={!online || load.data === undefined} />
      <Answer load={load}>{(report) => <Sales report={report} />}</Answer>
      {ready && prefOn('stock.recipes') && <IngredientsUsedCard from={from} to={to} />}
      <FoodCostCard />
      {load.data && <Tips {...load.data} />}
      {load.data && <CancelledDishes voids={load.data.voids} />}
    </DocFrame>
  )
}
