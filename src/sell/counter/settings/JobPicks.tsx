/*
 * Lets the shop choose and order the jobs on its counter screen. What may be picked comes from the
 * trade and the sections, what is picked comes from the layout, and each change goes back through
 * onChange as a complete new list.
 */
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { deskWord } from '../desks/deskWord'
import { deskActionsFor, type Sections, type Trade } from '#/sell/till/rules/counterOffer'
import type { PosLayout } from '#/sell/till/rules/posConfig'
import { CardTitle } from './CardTitle'
import { OrderedList } from './OrderedList'

interface JobPicksProps {
  layout: PosLayout
  trade: Trade
  sections: Sections
  onChange: (changes: Partial<PosLayout>) => void
}

/** Which of the trade's jobs stand on the counter's screen, and in which order. */
export function JobPicks({ layout, trade, sections, onChange }: JobPicksProps) {
  const offered = deskActionsFor(trade, sections)
  // A trade with no jobs to offer gets no card part at all, even if the layout still holds some.
  if (offered.length === 0) return null
  const { deskActions, family } = layout
  // Keeps the order of the offer, while the picked list keeps its own. With a, b and c offered and
  // [c, a] picked, only b is left to add, and adding it gives [c, a, b]. A picked job that is no
  // longer offered stays in the ordered list.
  const others = offered.filter((job) => !deskActions.includes(job))
  return (
    <View style={styles.part}>
      <CardTitle>{tr('Counter jobs')}</CardTitle>
      <Body>
        {family === 'desk'
          ? tr('These are the buttons on your counter screen. Pick them and put them in order.')
          : tr(
              'These show in a “More” row under your sell screen. Pick them and put them in order.',
            )}
      </Body>
      <OrderedList
        ids={deskActions}
        nameOf={(job) => deskWord(job, sections)}
        onChange={(jobs) => onChange({ deskActions: jobs })}
        needsOne
      />
      {others.length > 0 && (
        <Chips>
          {others.map((job) => (
            <Chip
              key={job}
              label={trf('Add {0}', deskWord(job, sections))}
              onPress={() => onChange({ deskActions: [...deskActions, job] })}
            />
          ))}
        </Chips>
      )}
    </View>
  )
}

const styles = StyleSheet.create({ part: { marginTop: 16 } })
