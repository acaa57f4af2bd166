/*
 * Tells of marks that have not reached the server: a damaged file, marks the phone could not keep,
 * the number that waits, and a card for a refused one. It holds no marks itself; its buttons call
 * back into the state of `useSheet` or drop the damaged file. SheetTab shows it while there is no
 * sheet and Round shows it above the doors, so waiting marks are seen either way.
 */
import { useFirst } from '#/books/reports/parts/useFirst'
import { tr, trf } from '#/i18n/tr'
import { serverSentence } from '#/net/serverSentence'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { Words } from '#/ui/Words'
import { marksFile } from '../../marksFile'
import type { SheetState } from './useSheet'

/** What was marked and is not on the server: it waits, could not be kept, or was refused. */
export function Waiting({ state, online }: { state: SheetState; online: boolean }) {
  // Send now calls `refresh` without an argument and so skips the two quiet seconds, while Resend
  // goes through `queue`, which asks for them. With `isUnkept` the line about marks saved on this
  // phone has to stay away, as it would be untrue.
  const { pending, refused, isUnkept, isDamaged, isReading, refresh, queue, forget } = state
  const { first, more } = useFirst(refused, 10)
  // Counts the shop's marks of all days: two of yesterday and one of today make 3, though today's
  // doors show just one as waiting.
  const count = pending.length
  return (
    <>
      {isDamaged && (
        <Card gap={8}>
          <Words tone="danger" alert>
            {tr(
              'The marks that waited on this phone could not be read. Look through the last days of each customer, and mark again what is missing.',
            )}
          </Words>
          <Btn kind="ghost" label={tr('OK')} onPress={() => void marksFile.dropDamaged()} />
        </Card>
      )}
      {isUnkept && (
        <Card>
          <Words tone="danger" alert>
            {tr(
              'This phone could not keep the last marks: it may be full. Free some space before you close the app.',
            )}
          </Words>
        </Card>
      )}
      {count > 0 && (
        <Card gap={6}>
          <Body strong>
            {count === 1
              ? trf('{0} mark waiting to send', count)
              : trf('{0} marks waiting to send', count)}
          </Body>
          {!isUnkept && <Words>{tr('Saved on this phone. It is sent when you are online.')}</Words>}
          {online && (
            <Btn
              kind="ghost"
              label={tr('Send now')}
              disabled={isReading}
              onPress={() => void refresh()}
            />
          )}
        </Card>
      )}
      {refused.length > 0 && (
        <Note>
          {tr(
            'These deliveries are on no bill. Where a bill stands in the way, cancel it and press Resend. OK forgets the delivery.',
          )}
        </Note>
      )}
      {first.map((one) => {
        const { subscriptionId, day, customerName } = one.mark
        const why = dotted([customerName, fmtDay(day), serverSentence(one.reason, tr, trf)])
        // A household can be refused on several days, so the day is part of the key. Resend queues
        // the same mark unchanged, with its first day, status and time.
        return (
          <Card key={`${subscriptionId} ${day}`} gap={8}>
            <Words tone="danger">{trf('Could not send: {0}', why)}</Words>
            <BtnRow>
              {online && (
                <Btn flex={1} kind="ghost" label={tr('Resend')} onPress={() => queue([one.mark])} />
              )}
              <Btn flex={1} kind="ghost" label={tr('OK')} onPress={() => forget(one)} />
            </BtnRow>
          </Card>
        )
      })}
      {more}
    </>
  )
}
