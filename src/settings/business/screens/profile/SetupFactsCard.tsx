/*
 * Edits the number of rooms of a restaurant that works with rooms, or the lorry and freight GST
 * facts of a transport business. Typed values lie in their own state over those of the profile, so
 * a box nobody touched follows the profile. Saving first saves the shop details typed elsewhere on
 * the page and then sends these facts.
 */
import { useState } from 'react'
import { isIsoDate } from '#/billing/calendarDay'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Field } from '#/ui/page/Field'
import { Section } from '#/ui/page/Section'
import { useHeld } from '#/ui/page/leaving'
import { overNews } from '#/masters/rules/overNews'
import {
  type FactsForm,
  factsFormOf,
  lorriesChange,
  roomsChange,
} from '#/settings/business/rules/setupFacts'
import { stillTyped } from '#/ui/form/stillTyped'
import type { CardProps } from './CardProps'
import { LorryFields } from './LorryFields'
import type { DetailsForm } from './useDetailsForm'
import { useBusinessChange } from '../change/useBusinessChange'

/** How many rooms a hotel has, or what a transporter drives and charges. */
export function SetupFactsCard({ details, ...card }: CardProps & { details: DetailsForm }) {
  const { profile, canManage, online, onSaved } = card
  const { busy, send } = useBusinessChange(profile.id, onSaved)
  const [typed, setTyped] = useState<Partial<FactsForm>>({})
  const opened = factsFormOf(profile)
  // Typed values win key by key: with '12' rooms in the profile and '14' typed, the form shows
  // '14'.
  const form = { ...opened, ...typed }
  const set = (next: Partial<FactsForm>) => setTyped((now) => ({ ...now, ...next }))
  // Stays above the early return below, since React needs the same hooks to run in the same order
  // on each render.
  useHeld(Object.keys(typed).length > 0 ? 'typed' : null)
  const hasRooms =
    profile.industryType === 'restaurant' && profile.tradeSections?.includes('rooms') === true
  if (!hasRooms && profile.industryType !== 'transport') return null

  const day = form.optionDay.trim()
  // An empty day passes, and the day is not checked while GST is not charged, so a leftover wrong
  // day cannot block Save then.
  const isDayWrong = !hasRooms && form.chargesGst && day !== '' && !isIsoDate(day)
  const save = async () => {
    // The details go first: when they are wrong or refused, saveAlong gives false and these facts
    // are not sent.
    if (!(await details.saveAlong())) return
    const isSaved = await send((now) => {
      const facts = overNews(form, opened, factsFormOf(now))
      return hasRooms ? roomsChange(facts) : lorriesChange(facts)
    })
    if (!isSaved) return
    // The rooms box stays editable during the save, so the state may by now hold more than the
    // typed values that were sent. Emptying it outright would lose that.
    setTyped((now) => stillTyped(now, typed))
    alert(tr('Saved'))
  }
  return (
    <>
      <Section>{tr(hasRooms ? 'Your rooms' : 'Your lorries and freight GST')}</Section>
      <Card>
        <Body dim>{tr('What you told us at setup. You can change it any time.')}</Body>
        {hasRooms ? (
          <Field
            guide="business.rooms"
            label={tr('How many rooms do you have?')}
            hint={tr('Add each room and its tariff under Rooms › Rooms & tariffs.')}
            keyboardType="number-pad"
            maxLength={3}
            editable={canManage}
            value={form.rooms}
            onChangeText={(rooms) => set({ rooms })}
          />
        ) : (
          <LorryFields
            form={form}
            set={set}
            canManage={canManage}
            isOff={!canManage || !online || busy}
            isDayWrong={isDayWrong}
          />
        )}
        {canManage && (
          <Btn
            label={tr('Save')}
            busy={busy}
            disabled={!online || isDayWrong}
            onPress={() => void save()}
          />
        )}
      </Card>
    </>
  )
}
