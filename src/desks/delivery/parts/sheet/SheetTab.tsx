import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Chips } from '#/ui/doc/Chips'
import { errText } from '#/ui/doc/errText'
import { Note } from '#/ui/doc/Note'
import { Round } from './Round'
import { type SheetDay, useSheet } from './useSheet'
import { Waiting } from './Waiting'

interface SheetTabProps {
  online: boolean
  shopName: string
}

/** The morning round, marked door by door; also on the next day, or it would be on no bill. */
export function SheetTab({ online, shopName }: SheetTabProps) {
  const [when, setWhen] = useState<SheetDay>('today')
  const state = useSheet(online, when)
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
        ]}
        value={when}
        onChange={setWhen}
      />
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
