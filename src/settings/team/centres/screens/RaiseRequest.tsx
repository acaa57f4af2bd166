/*
 * Lets somebody choose a kind of request, describe it and send it to the server. The text belongs
 * to the parent, which clears it through onRaised, while the chosen kind lives here. The kinds are
 * read from the server, and until they arrive a line says that they are loading or why they could
 * not be.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { whyNotDone } from '#/money/parts/whyNotDone'
import { alert } from '#/platform/alert'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Field } from '#/ui/page/Field'
import { Section } from '#/ui/page/Section'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { whyNotLoaded } from '#/settings/team/whyNotLoaded'
import { complianceRequestTypes, raiseComplianceRequest } from '../client'
import { typeLabel } from '../rules/typeLabel'

/**
 * Counted without the blanks around the text: " ab " has two characters and keeps the button off.
 */
const SHORTEST = 3
/**
 * The field counts blanks too, so the trimmed text that is sent cannot be longer than this.
 */
const LONGEST = 500

interface RaiseRequestProps {
  subject: string
  onSubject: (subject: string) => void
  online: boolean
  onRaised: () => void
}

export function RaiseRequest({ subject, onSubject, online, onRaised }: RaiseRequestProps) {
  const types = useLoad(complianceRequestTypes)
  // Null until somebody chooses. With enough text typed, the hint under the field then asks for
  // the kind.
  const [type, setType] = useState<string | null>(null)
  const { busy, book } = useBooking({
    form: 'compliance request',
    why: (error) => whyNotDone(error, tr('this')),
    failed: tr('Could not raise it'),
  })
  // The same trimmed text is measured for the button and sent, so the two cannot disagree.
  const asked = subject.trim()

  async function raise(): Promise<void> {
    // The button is already off without a kind; this check also narrows the type for the call
    // below.
    if (type === null) return
    // When the booking does not succeed, the text and the kind stay as they are for another try.
    if (!(await book((keyed) => raiseComplianceRequest(type, asked, keyed)))) return
    onRaised()
    alert(tr('Request recorded'), tr('The shop owner will see it here and answer it.'))
  }
  return (
    <>
      <Section>{tr('Raise a request')}</Section>
      <Card>
        <Body strong>{tr('What kind of request?')}</Body>
        {types.data ? (
          <Chips>
            {types.data.map((one) => (
              <Chip
                key={one}
                label={tr(typeLabel(one))}
                active={one === type}
                onPress={() => setType(one)}
              />
            ))}
          </Chips>
        ) : (
          <Body dim>
            {types.error ? whyNotLoaded(types.error, tr('request types')) : tr('Loading…')}
          </Body>
        )}
        <Field
          label={tr('Who is it about, and what do they want?')}
          value={subject}
          onChangeText={onSubject}
          multiline
          maxLength={LONGEST}
          hint={
            type === null && asked.length >= SHORTEST
              ? tr('Choose above what kind of request it is.')
              : undefined
          }
          editable={!busy}
          autoCapitalize="sentences"
        />
        <Btn
          label={tr('Record the request')}
          disabled={!online || type === null || asked.length < SHORTEST}
          busy={busy}
          onPress={() => void raise()}
        />
      </Card>
    </>
  )
}
