/*
 * Walks the owner through an invitation on one card: pick the kind of professional, type a number
 * or an email address, look them up, confirm the person, then set the terms. The steps live in
 * `useInvite`; this card shows the next part once `chosen` holds what it needs, so the terms
 * appear after a person is both found and confirmed. When an invitation goes through, the new
 * grant and a notice travel up to the grants state.
 */
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Chips } from '#/ui/compact/Chips'
import { Field } from '#/ui/compact/Field'
import { INVITE_TYPES } from '#/settings/team/rules/professionals'
import { FoundPerson } from './FoundPerson'
import { InviteTerms } from './InviteTerms'
import { Say } from './Say'
import type { GrantsState } from './useGrants'
import { useInvite } from './useInvite'

/**
 * Picked from the grants state, so this card and the list of grants work on the same data and the
 * same notice.
 */
type InviteProps = Pick<GrantsState, 'levels' | 'online' | 'put' | 'setNotice'>

/** Finds a professional by their number, and lets them into the books. */
export function Invite({ levels, online, put, setNotice }: InviteProps) {
  // Runs after the server has answered with a grant: the list gets the grant first, then the
  // notice tells what happened.
  const invite = useInvite(online, (grant, notice) => {
    put(grant)
    setNotice(notice)
  })
  const { type, typed, credential, chosen, busy, problem } = invite
  // The `!` holds because the chips offer types from this same list; the type the hook starts
  // with, `ca`, must stay in it too.
  const asked = INVITE_TYPES.find((one) => one.type === type)!
  // Decides the keyboard and which explanation is given when nobody is found, since an unlicensed
  // accountant is looked up by email address and not by a licence number.
  const isEmail = type === 'unlicensed'
  return (
    <Card style={{ marginBottom: 18 }}>
      <Say as="strong">{tr('Invite your CA or accountant')}</Say>
      <Say style={{ marginBottom: 8 }}>{tr('Who keeps your accounts?')}</Say>
      <Chips
        label={tr('Who keeps your accounts?')}
        items={INVITE_TYPES.map((one) => ({ key: one.type, label: tr(one.chip) }))}
        value={type}
        onChange={invite.pickType}
      />
      <Field
        label={tr(asked.ask)}
        placeholder={tr(asked.placeholder)}
        value={typed}
        onChangeText={invite.typeIn}
        editable={!busy}
        maxLength={asked.numeric ? 8 : 60}
        keyboardType={asked.numeric ? 'number-pad' : isEmail ? 'email-address' : 'default'}
        autoCapitalize="none"
        autoCorrect={false}
      />
      <Btn
        label={tr('Look up')}
        kind={chosen.found ? 'ghost' : 'primary'}
        disabled={!credential || !online}
        busy={busy && !chosen.found}
        onPress={() => void invite.lookUp()}
        style={{ marginTop: 10 }}
      />
      {!online && <Say>{tr('Inviting a CA needs the internet.')}</Say>}
      {chosen.notFound && (
        <Say>
          {isEmail
            ? tr(
                'Nobody with that email address has signed up on Orvanta. Ask your accountant to sign up with that exact email, then try again.',
              )
            : tr(
                'No verified professional has that number on Orvanta. Check it with them — they must sign up and have their licence verified before you can invite them.',
              )}
        </Say>
      )}
      {chosen.found && <FoundPerson invite={invite} found={chosen.found} />}
      {chosen.found && chosen.confirmed && (
        <InviteTerms invite={invite} found={chosen.found} levels={levels} online={online} />
      )}
      {problem ? <Say as="danger">{problem}</Say> : null}
    </Card>
  )
}
