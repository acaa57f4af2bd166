import { Register } from '#/desks/kit/Register'
import { tr, trf } from '#/i18n/tr'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/page/Section'
import { BillsUnderTerms } from './BillsUnderTerms'
import { listTermPlans } from './client'
import { PlanEntry } from './PlanEntry'
import { PlanForm } from './PlanForm'

/** On which terms cloth is sold on credit, and when each bill is due by them. */
export const TextileTermsTab = () => (
  <>
    <Register
      read={listTermPlans}
      offline={trf(
        'You are offline. {0} show what this phone saved the last time they were open. Making one needs the signal: the server works out the amounts and gives the number.',
        tr('Payment terms'),
      )}
      top={
        <>
          <Section>{tr('Payment terms')}</Section>
          <Note>
            {tr(
              'Set net days (30, 45, 60…) and, if you give one, a discount for paying early. Customers on no plan use the usual plan.',
            )}
          </Note>
        </>
      }
      add={{ label: tr('+ Add a plan'), form: <PlanForm /> }}
      empty={{
        title: tr('No payment terms yet'),
        body: tr('Add a plan such as Net 45 with 2% off if paid in 10 days.'),
      }}
      renderEntry={(plan) => <PlanEntry key={plan.id} plan={plan} />}
    />
    <BillsUnderTerms />
  </>
)
