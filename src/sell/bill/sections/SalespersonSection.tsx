/*
 * Draws one chip for each member of the team, and nothing for a team of fewer than two. It takes
 * only userId and change and is memoised, so a change elsewhere on the bill need not redraw it
 * while both stay the same. The user's own choice is stored as undefined: pressing one's own chip
 * clears salespersonUserId, and undefined is shown as oneself.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { useTeamNames } from '#/settings/team/useTeamNames'
import { Section } from '#/ui/doc/Section'
import type { SectionProps } from './SectionProps'
import { TextChips } from './TextChips'

interface SalespersonSectionProps extends Pick<SectionProps, 'change'> {
  /** Undefined for the one who makes the bill. */
  userId: string | undefined
}

/** Who made the sale, in a shop with more than one member. */
export const SalespersonSection = memo(function SalespersonSection({
  userId,
  change,
}: SalespersonSectionProps) {
  const { me, team } = useTeamNames()
  if (team.length < 2) return null
  return (
    <View style={styles.section}>
      <Section>{tr('SALESPERSON')}</Section>
      <TextChips
        options={team.map(({ userId, name }) => [
          userId,
          userId === me ? trf('{0} (me)', name) : name,
        ])}
        value={userId ?? me ?? undefined}
        onChange={(id) =>
          change({ do: 'options', values: { salespersonUserId: id === me ? undefined : id } })
        }
      />
    </View>
  )
})

const styles = StyleSheet.create({ section: { marginBottom: 16 } })
