/*
 * Lists the bookings with their totals, filtered by stage, and offers the form for a new one.
 * Board holds the chosen stage and gives Register the way to read, while Register calls back to
 * draw the summary and one DealCard per deal. The totals come with the list in the server's answer
 * and are not added up from the cards.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { tr, trc } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { KV } from '#/ui/doc/KV'
import { Register } from '#/desks/kit/Register'
import { type DealSummary, listVehicleDeals } from '../client'
import { DEAL_STAGES, type DealStage } from '../rules/deal'
import { STAGE_WORDS } from '../rules/words'
import { AddDeal } from './AddDeal'
import { DealCard } from './DealCard'

/**
 * Cancelled bookings have no count, as DealSummary leaves that stage out. The financer's name is
 * the row key, so each financer has to come once in the list.
 */
function Summary({ stages, rtoPending, financerOwesPaise, financers }: DealSummary) {
  return (
    <Card gap={4}>
      <KV label={trc('deal', STAGE_WORDS.BOOKED)} value={String(stages.BOOKED)} />
      <KV label={trc('deal', STAGE_WORDS.ALLOTTED)} value={String(stages.ALLOTTED)} />
      <KV label={trc('deal', STAGE_WORDS.PDI)} value={String(stages.PDI)} />
      <KV label={trc('deal', STAGE_WORDS.DELIVERED)} value={String(stages.DELIVERED)} />
      <KV label={tr('Registration to hand over')} value={String(rtoPending)} />
      <KV strong label={tr('Financers owe you')} value={formatPaise(financerOwesPaise)} />
      {financers.map(({ financer, owedPaise }) => (
        <KV key={financer} label={financer} value={formatPaise(owedPaise)} />
      ))}
    </Card>
  )
}

export function Board() {
  // '' stands for all bookings. It becomes undefined in the read, so no stage is asked for, and it
  // goes into question as well because the read depends on it.
  const [stage, setStage] = useState<DealStage | ''>('')
  return (
    <Register
      read={() => listVehicleDeals(stage || undefined)}
      question={[stage]}
      offline={tr('The booking board needs the internet.')}
      top={
        <Chips<DealStage | ''>
          options={[
            ['', tr('All bookings')],
            ...DEAL_STAGES.map((one) => [one, trc('deal', STAGE_WORDS[one])] as const),
          ]}
          value={stage}
          onChange={setStage}
        />
      }
      add={{ label: tr('Take a booking'), form: <AddDeal /> }}
      empty={{
        of: 'car',
        title: tr('No booking yet'),
        body: tr('No booking yet. Press Take a booking when a customer books a vehicle.'),
      }}
      renderSummary={({ summary }) => <Summary {...summary} />}
      renderEntry={(deal) => <DealCard key={deal.id} deal={deal} />}
    />
  )
}
