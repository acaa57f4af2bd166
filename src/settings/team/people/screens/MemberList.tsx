/*
 * Lists the shop's people, removed ones included, each with initials, what they may do and when
 * they joined. MemberList decides who can be opened and expresses it by passing onOpen or leaving
 * it undefined; Member takes both the tap and the arrow from that. The owner and removed members
 * get neither.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { shortDate } from '#/ui/dates'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Row } from '#/ui/page/Row'
import { Avatar } from '#/ui/signin/Avatar'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { TeamMember } from '#/settings/team/client'
import { optionOf } from '../memberWords'
import type { AccessOption } from '../rules/accessOptions'
import { initialsOf, nameOf } from '../rules/people'

interface MemberListProps {
  members: readonly TeamMember[]
  options: readonly AccessOption[]
  onOpen: (member: TeamMember) => void
}

export function MemberList({ members, options, onOpen }: MemberListProps) {
  return (
    <Card>
      {members.map((member, at) => (
        <Member
          key={member.id}
          member={member}
          at={at}
          options={options}
          onOpen={member.isActive && member.role !== 'owner' ? () => onOpen(member) : undefined}
        />
      ))}
    </Card>
  )
}

interface MemberProps {
  member: TeamMember
  /**
   * The place in the list: 0 marks the first row, and the number also goes to the avatar as its
   * index.
   */
  at: number
  options: readonly AccessOption[]
  /** Missing for those of whom nothing can be changed. */
  onOpen: (() => void) | undefined
}

function Member({ member, at, options, onOpen }: MemberProps) {
  const t = useTheme()
  // Falls back from name to email to phone and then to this word, so the avatar has letters too:
  // in English, "Unnamed" gives U.
  const name = nameOf(member) ?? tr('Unnamed')
  return (
    <Row first={at === 0} onPress={onOpen}>
      <Avatar initials={initialsOf(name)} index={at} size={36} />
      <View style={styles.words}>
        <Body strong style={!member.isActive && { color: t.textTertiary }}>
          {member.isActive ? name : name + tr(' · removed')}
        </Body>
        <Body dim>
          {trf('{0} · joined {1}', optionOf(member, options), shortDate(member.createdAt))}
        </Body>
      </View>
      {member.role === 'owner' && (
        <Text style={[styles.owner, { color: t.accentInk }]}>{tr('OWNER')}</Text>
      )}
      {onOpen && <Text style={[styles.more, { color: t.textTertiary }]}>›</Text>}
    </Row>
  )
}

const styles = StyleSheet.create({
  words: { flex: 1 },
  owner: { fontFamily: fonts.bold, fontSize: 11 },
  more: { fontFamily: fonts.medium, fontSize: 18 },
})
