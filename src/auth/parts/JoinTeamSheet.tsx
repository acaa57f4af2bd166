/*
 * Turns a pasted invitation into a preview and then into a membership. The token is read from the
 * text, the preview is fetched for it, and accepting either joins the shop or, for somebody signed
 * out, keeps the token in the auth state and closes the sheet. A kept token fills the field when
 * the sheet is shown again, and a successful join clears it.
 */
import { useState } from 'react'
import { tr, trc, trf } from '#/i18n/tr'
import { getOnboardingToken } from '#/net/session'
import { alert } from '#/platform/alert'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { problemText } from '#/ui/page/failures'
import { Field } from '#/ui/page/Field'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { shortDate } from '#/ui/dates'
import { inviteTokenFrom } from '../rules/inviteLinks'
import {
  acceptInvitation,
  businessLabel,
  type InvitationPreview,
  previewInvitation,
} from '../session/invitations'
import { useOtherShop } from '../session/useOtherShop'
import { useAuth } from '../useAuth'
import { useCall } from './useCall'

interface JoinTeamSheetProps {
  visible: boolean
  /** Told the invitation that is kept for after the sign-in, if any. */
  onClose: (kept?: string) => void
  /**
   * Decides what accepting does: signedOut keeps the invitation for later, while the other two
   * join now, and onboarding also sends its onboarding token.
   */
  mode: 'signedOut' | 'signedIn' | 'onboarding'
}

/** A person pastes the invitation that a shop's owner sent, and joins the shop. */
export function JoinTeamSheet({ visible, onClose, mode }: JoinTeamSheetProps) {
  const { pendingInvite, setPendingInvite } = useAuth()
  const opening = useCall((error) => [tr('That invitation did not open'), problemText(error)])
  const joining = useOtherShop((error) => [tr('Could not join'), problemText(error)])
  const busy = opening.busy || joining.busy
  const [text, setText] = useState('')
  const [preview, setPreview] = useState<InvitationPreview | null>(null)
  const token = inviteTokenFrom(text)

  // Used for typing, for filling in a kept invitation and for clearing after a join. The preview
  // goes each time, because it was fetched for the earlier text.
  const type = (typed: string) => {
    setText(typed)
    setPreview(null)
  }
  const [taken, setTaken] = useState<string | null>(null)
  const waiting = visible ? pendingInvite : null
  // State is set during rendering, which React allows when a condition ends it: the next pass
  // finds waiting equal to taken. Each invitation is thus copied in once per opening, and the
  // person may edit it afterwards. Closing turns waiting into null and resets taken, so the next
  // opening copies it again.
  if (waiting !== taken) {
    setTaken(waiting)
    if (waiting) type(waiting)
  }

  const signInFirst = ({ invitedEmail }: InvitationPreview) => {
    if (!token) return
    // Nothing is accepted yet. The token is stored and also passed to onClose, so the parent can
    // tell this from a plain closing, which passes nothing.
    setPendingInvite(token)
    onClose(token)
    alert(
      tr('Now sign in'),
      trf(
        'Sign in or create your account with {0}. The invitation will be waiting for you.',
        invitedEmail,
      ),
    )
  }

  const join = (invitation: string) =>
    joining.go(
      async () =>
        acceptInvitation(invitation, mode === 'onboarding' ? await getOnboardingToken() : null),
      () => {
        // Without this the next opening would fill the field with an invitation that has already
        // been used.
        setPendingInvite(null)
        type('')
        onClose()
      },
    )

  const accept = (invitation: InvitationPreview) => {
    if (!token) return
    if (mode === 'signedOut') signInFirst(invitation)
    else void join(token)
  }

  // An empty field is not marked as wrong; the button is merely disabled while there is no token.
  const isWrong = text !== '' && !token
  return (
    <Sheet visible={visible} title={tr('Join a team')} onClose={() => onClose()}>
      <SheetScroll>
        <Body dim>{tr('Paste the invitation link (or code) the shop owner sent you.')}</Body>
        <Field
          label={tr('Invitation link')}
          value={text}
          onChangeText={type}
          autoCapitalize="none"
          danger={isWrong}
          hint={isWrong ? tr('That does not look like an invitation link') : undefined}
        />
        {preview ? (
          <Invitation preview={preview} mode={mode} busy={busy} onAccept={() => accept(preview)} />
        ) : (
          <Btn
            label={tr('Open invitation')}
            disabled={!token}
            busy={busy}
            onPress={() =>
              token && void opening.run(async () => setPreview(await previewInvitation(token)))
            }
          />
        )}
      </SheetScroll>
    </Sheet>
  )
}

interface InvitationProps {
  preview: InvitationPreview
  mode: JoinTeamSheetProps['mode']
  busy: boolean
  onAccept: () => void
}

/**
 * The mode changes only the label here. What the press does is decided by accept in JoinTeamSheet,
 * so the two must agree on signedOut.
 */
function Invitation({ preview, mode, busy, onAccept }: InvitationProps) {
  const { business, role, invitedEmail, expiresAt } = preview
  const name = businessLabel(business)
  return (
    <>
      <Card style={{ marginTop: 14 }}>
        <Body strong>{name}</Body>
        <Body>{trf('You are invited as {0}.', trc('role', role))}</Body>
        <Body dim>{trf('For {0} · expires {1}', invitedEmail, shortDate(expiresAt))}</Body>
      </Card>
      <Body dim>{trf('You must be signed in with {0} to accept.', invitedEmail)}</Body>
      <Btn
        label={mode === 'signedOut' ? tr('Sign in to accept') : trf('Join {0}', name)}
        busy={busy}
        onPress={onAccept}
      />
    </>
  )
}
