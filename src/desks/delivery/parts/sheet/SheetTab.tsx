import { useState } from 'react'
import { indiaDay } from '#/billing/indiaDay'
import { dayPlus } from '#/billing/lawDays'
import { tr } from '#/i18n/tr'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Chips } from '#/ui/doc/Chips'
import { errText } from '#/ui/doc/errText'
import { Note } from '#/ui/doc/Note'
import { DatePick } from '#/ui/form/DatePick'
import { useToday } from '#/ui/useToday'
import { MARK_FREE_DAYS_BACK } from '../../rules/days'
import { Round } from './Round'
import { type SheetDay, useSheet } from './useSheet'
import { Waiting } from './Waiting'

interface SheetTabProps {
  online: boolean
  shopName: string
}

/** The morning round, marked door by door; also some days later, or it would be on no bill. */
export function SheetTab({ online, shopName }: SheetTabProps) {
  const today = indiaDay(useToday())
  const [when, setWhen] = useState<SheetDay>('today')
  const [earlier, setEarlier] = useState(() => dayPlus(today, -2))
  const days = {
    earlier,
    yesterday: dayPlus(today, -1),
    today,
    tomorrow: dayPlus(today, 1),
  }
  const state = useSheet(online, today, days[when])
  const { shop, kept, isReady, error, refresh } = state
  const notRead = (
    <Note>
      {tr('This day’s sheet has not been read on this phone yet. Connect once to read it.')}
    </Note>
  )
  if (shop === undefined || !isReady) return <LoadingRows rows={4} />
  if (shop === null) return notRead
  return (
    <>
      <Chips
        options={[
          ['yesterday', tr('Yesterday')],
          ['today', tr('Today')],
          ['tomorrow', tr('Tomorrow')],
          ['earlier', tr('Another day')],
        ]}
        value={when}
        onChange={setWhen}
      />
      {when === 'earlier' && (
        <DatePick
          label={tr('Day')}
          hint={tr('Day')}
          value={earlier}
          // So long a mark needs no reason.
          min={dayPlus(today, -MARK_FREE_DAYS_BACK)}
          max={days.yesterday}
          onChange={(day) => (day === '' ? setWhen('today') : setEarlier(day))}
        />
      )}
      {kept ? (
        <Round
          key={state.day}
          state={state}
          sheet={kept.data}
          readAt={kept.at}
          when={when}
          online={online}
          shopName={shopName}
        />
      ) : (
        <>
          <Waiting state={state} online={online} />
          {!online ? (
            notRead
          ) : error ? (
            <ErrorState error={error} body={errText(error)} onRetry={() => void refresh()} />
          ) : (
            <LoadingRows rows={5} />
          )}
        </>
      )}
    </>
  )
}
