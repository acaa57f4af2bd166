import { StyleSheet, View } from 'react-native'
import { tr, trf } from '../../../i18n/tr'
import { useTeamNames } from '../../../settings/team/useTeamNames'
import { Section } from '../../../ui/doc/Section'
import type { SectionProps } from './SectionProps'
import { TextChips } from './TextChips'

/** Who made the sale, in a shop with more than one member. */
export function SalespersonSection({ draft, change }: SectionProps) {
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
        value={draft.options.salespersonUserId ?? me ?? undefined}
        onChange={(id) =>
          change({ do: 'options', values: { salespersonUserId: id === me ? undefined : id } })
        }
      />
    </View>
  )
}

const styles = StyleSheet.create({ section: { marginBottom: 16 } })
