/*
 * Folds the government screens that belong to no single project behind one button. The tabs are
 * mounted only while it is open, so closing drops their state. Opening and closing both pass
 * through the place, which the tabs below receive through Here.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { useDesk } from '#/desks/kit/Desk'
import { tr, trc, trk } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Section } from '#/ui/doc/Section'
import { Here, usePlace } from '#/ui/page/leaving'
import { Words } from '#/ui/Words'
import { type SectionTab, SectionTabs } from '../../parts/SectionTabs'
import { AllDeposits } from './AllDeposits'
import { RateBooks } from './RateBooks'
import { Reminders } from './Reminders'
import { Tenders } from './Tenders'

/**
 * These bodies take no props, which is why SectionTabs gets an empty object. One pattern in writes
 * may cover several paths: the tender register's takes in both tenders and securities.
 */
const TABS: readonly SectionTab[] = [
  { key: 'rem', label: trk('Reminders'), Body: Reminders },
  {
    key: 'ten',
    label: trk('Tender register'),
    Body: Tenders,
    writes: ['POST /contract-projects/gov/(tenders|securities)'],
  },
  { key: 'dep', label: trk('Deposits and guarantees'), Body: AllDeposits },
  {
    key: 'rate',
    label: trk('Rate books'),
    Body: RateBooks,
    writes: ['POST /contract-projects/gov/rate-books'],
  },
]

/** What government works need beside any one project. */
export function GovWorks() {
  // A refused write under the government path makes the section start open, so that its form is
  // there to be filled again. For example, /contract-projects/gov/rate-books opens it, while a
  // project's own /deductions path leaves it folded.
  const { again } = useDesk()
  // What was refused of it is entered again.
  const [isOpen, setOpen] = useState(
    () => again?.write.path.startsWith('/contract-projects/gov/') ?? false,
  )
  // Hide unmounts whatever is typed in the tabs, so the button asks place.leave to run the change
  // and does not set the state directly.
  const place = usePlace()
  return (
    <>
      <Section>{tr('Government works')}</Section>
      <Words>
        {tr(
          'Tenders, earnest money and bank guarantees with reminders, and schedules of rates (DSR / SOR).',
        )}
      </Words>
      <BtnRow>
        <Btn
          flex={1}
          kind="ghost"
          label={isOpen ? tr('Hide') : trc('button', 'Open')}
          onPress={() => place.leave(() => setOpen(!isOpen))}
        />
      </BtnRow>
      <View style={{ height: 12 }} />
      {isOpen && (
        <Here value={place}>
          <SectionTabs name="works" tabs={TABS} of={{}} />
        </Here>
      )}
    </>
  )
}
