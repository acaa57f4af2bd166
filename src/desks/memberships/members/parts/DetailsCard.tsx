/*
 * Shows who an enrolment belongs to and lets the desk edit the member's fields in a sheet. The
 * card reads straight from the enrolment; the sheet mounts a form of its own, which starts from
 * the same enrolment and sends its changes through updateEnrolment. Card and form are tied by the
 * request path, which both build from the enrolment's id.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { FormFoot } from '#/desks/kit/FormFoot'
import { FormSheet } from '#/desks/kit/FormSheet'
import { useAgain } from '#/desks/kit/useDeed'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { getLang, tr } from '#/i18n/tr'
import { labelOf } from '#/trade/rules/triLabel'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { updateEnrolment } from '../../client'
import { DETAILS } from '../../rules/boxes'
import type { Enrolment } from '../../rules/enrolment'
import { memberFieldsOf } from '../../rules/memberFields'
import { MemberFields } from './MemberFields'
import { MemberPhoto } from './MemberPhoto'

interface DetailsCardProps {
  e: Enrolment
  /**
   * When false, the edit button and the sheet are both held back, even if isEditing is true.
   */
  open: boolean
  shop: string
}

/** Who it is: the one who pays, the card, the class, the area. */
export function DetailsCard({ e, open, shop }: DetailsCardProps) {
  // The path must stay the same text as sends in DetailsForm, or what is found here would not
  // belong to that form.
  const refused = useAgain(`PATCH /enrolments/${e.id}`)
  // Read on the first render only: the sheet starts open if useAgain gave something back, and
  // after that only the button and onClose change it.
  const [isEditing, setEditing] = useState(refused !== undefined)
  // A plan without a number of seats counts as one seat, here and in the form, so both work with
  // the same fields.
  const fields = memberFieldsOf(e.section, e.plan.seats ?? 1, e.tradeFields)
  return (
    <>
      <Section>{tr('Details')}</Section>
      <Card gap={4}>
        {e.section === 'gym' && <MemberPhoto e={e} open={open} shop={shop} />}
        <KV
          label={tr('Who pays (customer)')}
          value={dotted([e.customerName || '—', e.customerPhone])}
        />
        <KV label={tr('Plan')} value={e.planName || '—'} />
        <KV label={tr('Started')} value={fmtDay(e.startOn)} />
        {fields.map(({ key, label }) => (
          <KV key={key} label={labelOf(label, getLang())} value={e.tradeFields?.[key] || '—'} />
        ))}
        {e.notes ? <KV label={tr('Notes')} value={e.notes} /> : null}
        {e.cancelReason ? <KV label={tr('Cancelled because')} value={e.cancelReason} /> : null}
        {open && fields.length > 0 && (
          <View style={{ marginTop: 8 }}>
            <Btn kind="ghost" label={tr('Edit details')} onPress={() => setEditing(true)} />
          </View>
        )}
      </Card>
      {isEditing && open && (
        <FormSheet title={tr('Edit details')} onClose={() => setEditing(false)}>
          <DetailsForm e={e} />
        </FormSheet>
      )}
    </>
  )
}

/**
 * Mounted only while the sheet is open, so closing the sheet unmounts the form.
 */
function DetailsForm({ e }: { e: Enrolment }) {
  // The whole enrolment is given as the start, with updatedAt beside it to say which state of the
  // record the edit began from.
  const form = useDeskForm({
    sends: `PATCH /enrolments/${e.id}`,
    fields: DETAILS,
    start: e,
    began: e.updatedAt,
    doing: tr('change members'),
    send: (changes, keyed) => updateEnrolment(e.id, changes, keyed),
    tell: () => e.customerName ?? '',
  })
  // The member's fields are one value in the form: MemberFields takes them together and reports
  // them together.
  const { value, onChange } = form.of('tradeFields')
  return (
    <>
      <MemberFields
        section={e.section}
        seats={e.plan.seats ?? 1}
        value={value}
        onChange={onChange}
      />
      <FormFoot form={form} label={tr('Save details')} />
    </>
  )
}
