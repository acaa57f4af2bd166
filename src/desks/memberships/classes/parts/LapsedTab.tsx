/*
 * Lists members whose pack ended at least a chosen number of days ago and prepares a message for
 * each. The chosen chip drives the load, and the loaded items feed both the messages and the lines
 * below them, so the two cover the same people. The shop's name is needed only for the text of the
 * messages.
 */
import { Answer } from '#/desks/kit/Answer'
import { Lines } from '#/desks/kit/Lines'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr, trf } from '#/i18n/tr'
import { withPoweredBy } from '#/money/messages'
import { Chips } from '#/ui/doc/Chips'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { FormLabel } from '#/ui/form/FormLabel'
import { useLoad } from '#/ui/page/useLoad'
import { RemindAll } from '../../parts/RemindAll'
import type { LapsedMember } from '../../rules/classDesk'
import { lapsedList } from '../client'

/**
 * Kept as text because the chips compare and hand back strings. The first entry is also the
 * starting choice, so reordering the list changes what the tab opens with.
 */
const LEAST = ['8', '15', '30', '60', '90'] as const

/**
 * The day the pack ended is formatted before it goes into the sentence, and the finished text is
 * then wrapped by withPoweredBy.
 */
const winBack = ({ name, endedOn }: LapsedMember, shop: string): string =>
  withPoweredBy(
    trf(
      'Namaste {0}, we miss you at {1}. Your pack ended on {2}. Come back and renew — we will be glad to see you.',
      name,
      shop,
      fmtDay(endedOn),
    ),
  )

/** Members who stayed away when their pack had ended. */
export function LapsedTab({ shop }: { shop: string }) {
  const [days, setDays] = useVisitState<string>('lapsed for', () => LEAST[0])
  // The chip '30' is sent as the number 30. With days in the list of dependencies, another chip
  // loads another list.
  const load = useLoad(() => lapsedList({ minDays: Number(days) }), [days])
  return (
    <>
      <FormLabel>{tr('Lapsed for at least')}</FormLabel>
      <Chips
        options={LEAST.map((one) => [one, trf('{0} days', one)] as const)}
        value={days}
        onChange={setDays}
      />
      <Answer load={load}>
        {({ items }) => (
          <>
            <RemindAll
              label={tr('Send a win-back message to all')}
              title={tr('Win-back messages')}
              items={items.map((member) => ({
                key: member.enrolmentId,
                name: member.name || '—',
                phone: member.phone,
                text: winBack(member, shop),
              }))}
            />
            <Lines
              items={items}
              none={tr('Nobody has lapsed in this time.')}
              lineOf={({ name, memberNo, planName, endedOn, daysSince, lastSeen }) => ({
                title: name || '—',
                sub: dotted([
                  memberNo,
                  planName,
                  trf('Ended {0}', fmtDay(endedOn)),
                  trf('{0} days ago', daysSince),
                  lastSeen && trf('Last seen {0}', fmtDay(lastSeen)),
                ]),
              })}
            />
          </>
        )}
      </Answer>
    </>
  )
}
