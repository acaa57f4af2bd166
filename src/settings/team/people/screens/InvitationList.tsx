/*
 * Lists the invitations still pending, each with buttons to share its link, send it again or
 * cancel it. The invitations and the two actions come from the people state that the caller passes
 * on, while sharing goes directly through shareLink. Nothing is drawn, not even the heading, when
 * none is pending.
 */
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { shortDate } from '#/ui/dates'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Row } from '#/ui/page/Row'
import { Section } from '#/ui/page/Section'
import type { RoleTemplate, TeamInvitation } from '#/settings/team/client'
import { roleWord } from '../memberWords'
import { invitedAs } from '../rules/accessOptions'
import { isPending } from '../rules/people'
import { type PeopleState, shareLink } from './usePeople'

interface InvitationListProps extends Pick<
  PeopleState,
  'invitations' | 'busy' | 'resend' | 'cancel'
> {
  templates: readonly RoleTemplate[]
  online: boolean
}

/**
 * Delivery states in which the row says that no email went out and the link has to be shared by
 * hand.
 */
const NOT_EMAILED = ['manual_link_only', 'provider_blocked']

/**
 * The option's name comes first, or the role's where the option has none. The last two parts bring
 * their own separator, so an empty one leaves no stray dot. The first sending is not in
 * resendCount: 2 reads as "sent 3 times", and 0 says nothing.
 */
function detailOf(invitation: TeamInvitation, templates: readonly RoleTemplate[]): string {
  const { expiresAt, resendCount, deliveryStatus, role } = invitation
  return trf(
    '{0} · expires {1}{2}{3}',
    invitedAs(invitation, templates) ?? roleWord(role),
    shortDate(expiresAt),
    resendCount > 0 ? trf(' · sent {0} times', resendCount + 1) : '',
    NOT_EMAILED.includes(deliveryStatus) ? tr(' · not emailed — share the link') : '',
  )
}

/** Who was invited and has not joined yet. */
export function InvitationList({ invitations, templates, online, ...people }: InvitationListProps) {
  const { busy, resend, cancel } = people
  // Data that has not loaded counts as an empty list, so the section stays away until there is
  // something to show.
  const pending = (invitations.data ?? []).filter(isPending)
  if (pending.length === 0) return null
  return (
    <>
      <Section>{tr('Pending invitations')}</Section>
      <Card>
        {pending.map((invitation, at) => {
          // Sharing needs only the link, so that button stays usable offline and while another
          // action runs. Resend and Cancel are disabled in each row as long as busy is not null,
          // and the Resend whose invitation has that id shows the progress.
          const { id, invitedEmail, inviteUrl } = invitation
          return (
            <Row key={id} first={at === 0}>
              <View style={styles.words}>
                <Body strong>{invitedEmail}</Body>
                <Body dim>{detailOf(invitation, templates)}</Body>
                <View style={styles.buttons}>
                  {inviteUrl ? (
                    <Btn small label={tr('Share link')} onPress={() => shareLink(inviteUrl)} />
                  ) : null}
                  <Btn
                    small
                    ghost
                    label={tr('Resend')}
                    disabled={!online || busy !== null}
                    busy={busy === id}
                    onPress={() => void resend(invitation)}
                  />
                  <Btn
                    small
                    ghost
                    danger
                    label={tr('Cancel')}
                    disabled={!online || busy !== null}
                    onPress={() => void cancel(invitation)}
                  />
                </View>
              </View>
            </Row>
          )
        })}
      </Card>
    </>
  )
}

const styles = StyleSheet.create({
  words: { flex: 1 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 8 },
})
