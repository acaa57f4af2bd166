/*
 * Lets the user overrule whether the GST on an expense is claimed back. If the shop has no GST on
 * the day of the draft, the reason replaces the whole choice; otherwise the decision goes into the
 * draft through change, next to the reason that blocks the saved entry.
 */
import { indiaDay } from '#/billing/indiaDay'
import { useNoGstThen } from '#/billing/useSeller'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { blockedWords } from '#/settings/business/rules/inputCredit'
import { Chips } from '#/ui/doc/Chips'
import { Section } from '#/ui/doc/Section'
import type { EntryFormState } from '../useEntryForm'

interface CreditPartProps {
  form: EntryFormState
  /** Why the credit of the saved entry is not claimed. */
  clause: string | null | undefined
}

/** Whether the shop claims the GST back. */
export function CreditPart({ form, clause }: CreditPartProps) {
  const { draft, change } = form
  // An empty day means that the entry is dated when it is saved, so today in India stands in for
  // it.
  const noGst = useNoGstThen(draft.day || indiaDay())
  if (noGst) return <Words tone="quiet">{blockedWords(noGst, tr)}</Words>
  // Chips need a text, the draft wants null for "no decision": null is shown as '' and '' is
  // stored as null again.
  return (
    <>
      <Section>{tr('INPUT TAX CREDIT')}</Section>
      <Chips
        options={[
          ['', tr('Back to the default')],
          ['ALLOW', tr('Claim this credit anyway')],
          ['BLOCK', tr('Do not claim this credit')],
        ]}
        value={draft.itcDecision ?? ''}
        onChange={(decision) => change({ itcDecision: decision || null })}
      />
      {clause ? <Words tone="warning">{`${blockedWords(clause, tr)}.`}</Words> : null}
      <Words tone="quiet">
        {tr(
          'Blocked by default: food and drink, vehicles and their repair, club, own building, gifts and personal use. Exceptions (a restaurant buying food to sell, a vehicle dealer, a transporter) are yours to confirm with your CA.',
        )}
      </Words>
    </>
  )
}
