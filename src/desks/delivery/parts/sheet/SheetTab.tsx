/*
 * Lets the user pick a day of the round and, where that day asks for it, say why it is marked
 * late. The day goes into `useSheet`, whose kept sheet and queue are passed on to Round; until a
 * sheet is kept, Waiting stands there with a note, an error or loading rows. Whether marking is
 * allowed, and whether it is locked until the reason will do, is settled here.
 */
import { useState } from 'react'
import { indiaDay } from '#/billing/indiaDay'
import { dayPlus } from '#/billing/lawDays'
import { StyleSheet, View } from 'react-native'
import { useMayDo } from '#/desks/kit/useMaySend'
import { tr } from '#/i18n/tr'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Chips } from '#/ui/doc/Chips'
import { errText } from '#/ui/doc/errText'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { DatePick } from '#/ui/form/DatePick'
import { FormLabel } from '#/ui/form/FormLabel'
import { useToday } from '#/ui/useToday'
import { Words } from '#/ui/Words'
import { MARK_DAYS_BACK, markReasonProblem } from '../../rules/days'
import { Round } from './Round'
import { type SheetDay, useSheet } from './useSheet'
import { Waiting } from './Waiting'

interface SheetTabProps {
  online: boolean
  shopName: string
  /** The day to begin with, if not today. */
  asked?: string | null
}

/** The morning round, marked door by door; also some days later, or it would be on no bill. */
export function SheetTab({ online, shopName, asked = null }: SheetTabProps) {
  const today = indiaDay(useToday())
  const [when, setWhen] = useState<SheetDay>(asked ? 'earlier' : 'today')
  // Yesterday has its own chip, so another day starts two days back. `asked` counts at the first
  // drawing alone; a later change of it moves nothing.
  const [earlier, setEarlier] = useState(() => asked ?? dayPlus(today, -2))
  const days = {
    earlier,
    yesterday: dayPlus(today, -1),
    today,
    tomorrow: dayPlus(today, 1),
  }
  const [why, setWhy] = useState('')
  // The hook stands first: behind `when !== 'tomorrow'` it would be skipped on some drawings, and
  // React needs the same hooks each time.
  const mayMark = useMayDo('PUT /delivery/marks') && when !== 'tomorrow'
  // Asked with null, the rule tells whether this day needs a reason at all; the next line asks
  // again with the text typed so far.
  const needsReason = mayMark && markReasonProblem(days[when], today, null) !== null
  const problem = markReasonProblem(days[when], today, why)
  const state = useSheet(online, today, days[when])
  const { shop, kept, isReady, error, refresh } = state
  const notRead = (
    <Note>
      {tr('This day’s sheet has not been read on this phone yet. Connect once to read it.')}
    </Note>
  )
  // Undefined still loads while null ends in the note, so the two must not be merged. Both returns
  // come after the last hook.
  if (shop === undefined || !isReady) return <LoadingRows rows={4} />
  if (shop === null) return notRead
  // The day as key gives Round a new start on each switch: the page chosen in `usePlaces`, for
  // one, does not carry over. Clearing the date goes back to today.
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
          min={dayPlus(today, -MARK_DAYS_BACK)}
          max={days.yesterday}
          onChange={(day) => (day === '' ? setWhen('today') : setEarlier(day))}
        />
      )}
      {needsReason && (
        <View style={styles.why}>
          <FormLabel>{tr('Reason')}</FormLabel>
          <Input
            name=""
            aria-label={tr('Reason')}
            value={why}
            onChangeText={setWhy}
            maxLength={300}
          />
          {problem !== null && <Words tone="quiet">{tr(problem)}</Words>}
        </View>
      )}
      {kept ? (
        <Round
          key={state.day}
          state={state}
          sheet={kept.data}
          readAt={kept.at}
          when={when}
          mayMark={mayMark}
          reason={needsReason ? why.trim() : null}
          isLocked={needsReason && problem !== null}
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

const styles = StyleSheet.create({ why: { gap: 6, marginBottom: 12 } })
