/*
 * Lets a gym member's pack be swapped for another one. It starts as a single button; opening it
 * mounts the part that loads the plans, offers the fitting ones as chips and sends the choice.
 * After a successful upgrade that part closes itself and hands a note upward with the amounts from
 * the answer. Nothing is worked out here about the credit.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { AddHere } from '#/desks/kit/AddHere'
import { Answer } from '#/desks/kit/Answer'
import { DeedButton } from '#/desks/kit/DeedButton'
import { useMayDo } from '#/desks/kit/useMaySend'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { offeredFeePlans, upgradeEnrolment } from '../../client'
import { PlanForm } from '../../members/parts/PlanForm'
import type { Enrolment, FeePlan } from '../../rules/enrolment'

interface UpgradeCardProps {
  e: Enrolment
  onNote: (text: string) => void
}

/** Another pack for a member who wants more, without losing the days of this one. */
export function UpgradeCard({ e, onNote }: UpgradeCardProps) {
  const [isOpen, setOpen] = useState(false)
  // The permission is read through a hook, so this line has to run on each draw and must not move
  // behind another condition.
  if (!useMayDo(`POST /enrolments/${e.id}/upgrade`)) return null
  return (
    <>
      <Section>{tr('Upgrade the pack')}</Section>
      <Card gap={8}>
        {isOpen ? (
          <Packs e={e} onNote={onNote} onClose={() => setOpen(false)} />
        ) : (
          <Btn kind="ghost" label={tr('Move to a bigger pack')} onPress={() => setOpen(true)} />
        )}
      </Card>
    </>
  )
}

/**
 * Takes the enrolment first and gives back a test for plans, ready for filter. The plan the member
 * already has is left out. A missing duration counts as 0, so plans without one fail along with
 * those of 1 day, and 2 days is the shortest that passes.
 */
const isPackFor =
  ({ feePlanId }: Enrolment) =>
  ({ id, section, billingMode, durationDays }: FeePlan): boolean =>
    section === 'gym' && billingMode === 'pack' && id !== feePlanId && (durationDays ?? 0) > 1

function Packs({ e, onNote, onClose }: UpgradeCardProps & { onClose: () => void }) {
  const load = useLoad(offeredFeePlans)
  // Empty until a chip is pressed, which keeps the upgrade button disabled. The choice lives in
  // this part, so closing and opening again starts without one.
  const [chosen, setChosen] = useState('')
  return (
    <>
      <Words tone="quiet">
        {tr(
          'The member keeps their number, trainer and locker. A new draft bill is made for the new pack with the unused days of this one taken off.',
        )}
      </Words>
      <Answer load={load} rows={1}>
        {({ items }) => {
          // The load brings all sorts of offered plans, so an answer with items can still leave no
          // pack. That case offers the form for a new gym plan in place of the chips.
          const packs = items.filter(isPackFor(e))
          return packs.length === 0 ? (
            <>
              <Words>{tr('There is no other pack. Make one under Plans.')}</Words>
              <AddHere label={tr('+ New membership plan')}>
                <PlanForm sections={['gym']} />
              </AddHere>
            </>
          ) : (
            <Chips
              options={packs.map(
                ({ id, name, pricePaise }) =>
                  [id, dotted([name, formatPaise(pricePaise)])] as const,
              )}
              value={chosen}
              onChange={setChosen}
            />
          )
        }}
      </Answer>
      <DeedButton
        kind="primary"
        label={tr('Upgrade now')}
        sends={`POST /enrolments/${e.id}/upgrade`}
        doing={tr('change plans')}
        tell={() => e.customerName ?? ''}
        disabled={chosen === ''}
        send={(keyed) => upgradeEnrolment(e.id, chosen, keyed)}
        onSaved={({ creditPaise, leftPaise = 0 }) => {
          // Closing unmounts this part, but onNote belongs to the parent, so the note can still be
          // handed up afterwards.
          onClose()
          // The second sentence appears only when something is left over. A credit of 120000 with
          // 30000 left gives both sentences; with leftPaise at 0 or not in the answer, the entry
          // is false.
          const told = [
            trf(
              'Upgraded. A draft bill was made with {0} off for the unused days: open it to check and issue.',
              formatPaise(creditPaise),
            ),
            leftPaise > 0 &&
              trf(
                '{0} more is left over. Once that bill is issued, it is on the member’s account.',
                formatPaise(leftPaise),
              ),
          ]
          // Drops that false entry before joining, so it never shows up as a word in the note.
          onNote(told.filter(Boolean).join(' '))
        }}
      />
      <Btn kind="ghost" label={tr('Not now')} onPress={onClose} />
    </>
  )
}
