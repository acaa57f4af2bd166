/*
 * Lists the hire bills as rows between a note on what they are for and the form that makes a new
 * one. HireRow holds what can be done to a bill already made, HireForm what is needed to make one;
 * this component only loads and arranges.
 */
import { Answer } from '#/desks/kit/Answer'
import { tr } from '#/i18n/tr'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import { listFleetHireBills } from '../client'
import { HireForm } from './HireForm'
import { HireRow } from './HireRow'
import { Rows } from './Rows'

/** What hired lorries cost, and what of it is paid. */
export function HireBills() {
  // An empty list gets a note of its own, and the form below is drawn in either case.
  const bills = useLoad(listFleetHireBills)
  return (
    <>
      <Note>
        {tr(
          'A hire bill is for a hired (market) lorry: the hire agreed, the advance, the balance, where to pay the owner and the TDS. Paying it makes an expense.',
        )}
      </Note>
      <Answer load={bills} rows={2}>
        {({ items }) =>
          items.length === 0 ? (
            <Note>{tr('No hire bills yet.')}</Note>
          ) : (
            <Rows items={items}>{(bill) => <HireRow key={bill.id} bill={bill} />}</Rows>
          )
        }
      </Answer>
      <Section>{tr('New hire bill')}</Section>
      <HireForm />
    </>
  )
}
