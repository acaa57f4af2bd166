/*
 * The form that invites somebody by email with a chosen set of permissions. Tapping an option
 * copies its role and boxes into choice; from there the same choice can go through AccessEditor in
 * pick mode and come back edited. Sending needs a well-formed address, a choice and a connection.
 * Once it succeeds the form is emptied and the link goes to onDone.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { getLang, tr, trf } from '#/i18n/tr'
import { whyNotDone } from '#/money/parts/whyNotDone'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Field } from '#/ui/page/Field'
import { useBooking } from '#/ui/page/useBooking'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { type AccessChoice, type InvitationLink, inviteTeamMember } from '#/settings/team/client'
import { SUGGESTED_PRESET } from '#/settings/team/rules/accessPresets'
import { type AccessOption, descriptionOf, labelOf } from '../rules/accessOptions'
import { AccessEditor } from './AccessEditor'

interface InviteProps {
  visible: boolean
  options: readonly AccessOption[]
  myRole: string | null
  online: boolean
  onTyped: (isTyped: boolean) => void
  onSavedOption: () => void
  onClose: () => void
  onDone: (link: InvitationLink, email: string) => void
}

/**
 * Checks the shape only: no spaces, a single @ with text before it, and a dot with text on both
 * sides after it. So 'a@b' fails for want of a dot.
 */
const isEmail = (text: string): boolean => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(text)

/** Invites somebody to the shop. What was typed waits here while the sheet is closed. */
export function Invite({ visible, options, myRole, online, onTyped, ...on }: InviteProps) {
  const [typed, setTyped] = useState('')
  // Null until an option is tapped, which keeps the send button disabled and marks one option as
  // suggested without choosing it.
  const [choice, setChoice] = useState<AccessChoice | null>(null)
  const [isEditing, setEditing] = useState(false)
  const { busy, book } = useBooking({
    form: 'invite somebody',
    why: (error) => whyNotDone(error, tr('the team')),
    failed: tr('Could not invite'),
  })
  const email = typed.trim()
  // Undefined when the choice carries a preset that is not among the options, as may happen after
  // editing. The general hint then shows, and the choice can still be sent.
  const picked = options.find(({ id }) => id === choice?.preset)

  // Tells the parent as well whether anything but spaces is in the field. A chosen option does not
  // count as typed.
  const type = (text: string) => {
    setTyped(text)
    onTyped(text.trim() !== '')
  }
  async function send(chosen: AccessChoice): Promise<void> {
    const link = await book((keyed) => inviteTeamMember(email, chosen, getLang(), keyed))
    // Without a link nothing is cleared, so the address and the choice are still there for another
    // try.
    if (!link) return
    type('')
    setChoice(null)
    // The field is already cleared, but email is a constant of the render that started the sending
    // and still holds the invited address.
    on.onDone(link, email)
  }

  // The editor takes the place of the form rather than lying over it. The form's state lives in
  // this component, so it survives the switch. Closing the editor without picking leaves the
  // earlier choice as it was.
  if (visible && isEditing && choice) {
    return (
      <AccessEditor
        visible
        mode="pick"
        name={email || tr('this person')}
        start={choice}
        scope={null}
        options={options}
        myRole={myRole}
        online={online}
        onSave={(edited) => {
          setChoice(edited)
          setEditing(false)
        }}
        onSavedOption={on.onSavedOption}
        onClose={() => setEditing(false)}
      />
    )
  }
  return (
    <Sheet visible={visible} title={tr('Add a team member')} onClose={on.onClose}>
      <SheetScroll>
        <Field
          label={tr('Their email')}
          value={typed}
          onChangeText={type}
          keyboardType="email-address"
          autoCapitalize="none"
          editable={!busy}
        />
        <Body strong style={{ marginTop: 16 }}>
          {tr('What can they do? Pick one')}
        </Body>
        <Chips>
          {options.map((option) => (
            <Chip
              key={option.id}
              label={
                !choice && option.id === SUGGESTED_PRESET
                  ? trf('{0} (suggested)', labelOf(option))
                  : labelOf(option)
              }
              active={option.id === choice?.preset}
              onPress={() =>
                setChoice({ preset: option.id, role: option.role, boxes: [...option.boxes] })
              }
            />
          ))}
        </Chips>
        <Body style={{ marginTop: 8 }}>
          {picked
            ? descriptionOf(picked)
            : tr('Choose an option — you can tick or untick anything next.')}
        </Body>
        {choice && (
          <View style={{ alignSelf: 'flex-start', marginTop: 8 }}>
            <Btn
              small
              ghost
              label={tr('Tick or untick anything')}
              onPress={() => setEditing(true)}
            />
          </View>
        )}
        <Body dim style={{ marginTop: 14 }}>
          {tr(
            'They get a link that expires. They must sign in with this same email to accept. You can cancel it any time before then.',
          )}
        </Body>
        <Btn
          label={tr('Send invitation')}
          busy={busy}
          disabled={!isEmail(email) || !choice || !online}
          onPress={() => choice && void send(choice)}
        />
      </SheetScroll>
    </Sheet>
  )
}
