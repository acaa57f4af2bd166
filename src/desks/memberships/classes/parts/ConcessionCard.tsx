/*
 * Shows the fee concession of an enrolment and, while `open` is set, lets staff change or remove
 * it. Saving and removing go through the same `setConcession` call, where null means removal. The
 * percentage is kept in basis points and the amount in paise; either may be used alone, or both
 * together.
 */
import { formatPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { Words } from '#/ui/Words'
import { setConcession } from '../../client'
import { type Concession, CONCESSION_WORDS, type Enrolment } from '../../rules/enrolment'
import { CONCESSION } from '../../rules/feeBoxes'

interface ConcessionCardProps {
  e: Enrolment
  open: boolean
}

function concessionText({ kind, bps = 0, paise = 0, reason }: Concession): string {
  // An unknown kind gets the word of the first entry, so that list must not be empty.
  const word = CONCESSION_WORDS.find(([one]) => one === kind)?.[1] ?? CONCESSION_WORDS[0]![1]
  // 100 basis points are one percent, so 1250 reads '12.5%'. A part that is 0 is dropped, and two
  // parts are joined with ' + '.
  const off = [bps > 0 && `${bps / 100}%`, paise > 0 && formatPaise(paise)]
  return `${tr(word)}: ${dotted([off.filter(Boolean).join(' + '), reason])}`
}

/** What a student pays less than the plan says. */
export function ConcessionCard({ e: { id, concession, customerName }, open }: ConcessionCardProps) {
  // The form's key is the concession written out as JSON. When the concession changes, React
  // mounts a new form, so its boxes start from the new values instead of the old ones.
  return (
    <>
      <Section>{tr('Fee concession')}</Section>
      <Card gap={6}>
        <Words tone="quiet">
          {tr(
            'A percentage and / or rupees off the plan fee on every bill made from now on. Bills already made are not changed.',
          )}
        </Words>
        {concession && <Body strong>{concessionText(concession)}</Body>}
        {open && <Form key={JSON.stringify(concession)} id={id} concession={concession} />}
        {open && concession && (
          <DeedButton
            label={tr('Remove concession')}
            sends={`POST /enrolments/${id}/concession`}
            record="none"
            doing={tr('change concessions')}
            tell={() => customerName ?? ''}
            send={(keyed) => setConcession(id, null, keyed)}
          />
        )}
      </Card>
    </>
  )
}

/**
 * Spreading a null concession adds nothing, so a student without one starts with empty boxes.
 */
function Form({ id, concession }: { id: string; concession: Concession | null }) {
  const form = useDeskForm({
    sends: `POST /enrolments/${id}/concession`,
    fields: CONCESSION,
    start: {
      ...concession,
      // Nothing off is an empty box.
      bps: concession?.bps || null,
      paise: concession?.paise || null,
    },
    doing: tr('change concessions'),
    // Empty and 0 are both refused when neither box holds a value, so a concession cannot be
    // cleared by typing zeros; that is what the remove button is for.
    check: ({ bps, paise }) => (bps || paise ? null : tr('Type a percentage or an amount.')),
    // A reason that was not given goes out as null.
    send: ({ kind, bps = 0, paise = 0, reason }, keyed) =>
      setConcession(id, { kind, bps, paise, reason: reason ?? null }, keyed),
    onSaved: () => undefined,
  })
  return (
    <>
      <Boxes of={form} names={['kind', 'bps', 'paise', 'reason']} />
      <FormFoot form={form} kind="ghost" label={tr('Save concession')} />
    </>
  )
}
