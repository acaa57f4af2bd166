/*
 * Draws the access grid as sections, lines and one chip for each action that a line offers. It
 * keeps no state: which chips are on follows from the boxes passed in, and a tap only hands the
 * box's id to onToggle, so the caller must pass the new boxes back for the chip to change.
 */
import { StyleSheet, View } from 'react-native'
import { tr, trc } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Section } from '#/ui/page/Section'
import { ACCESS_ACTIONS, ACTION_HEADING } from '#/settings/team/rules/accessGrid'
import { accessGridFor } from '#/settings/team/rules/accessGridFor'

interface AccessTicksProps {
  trade: string | null
  boxes: readonly string[]
  role: string
  onToggle: (box: string) => void
}

/** The grid of all that can be allowed, as the shop's trade calls it. */
export function AccessTicks({ trade, boxes, role, onToggle }: AccessTicksProps) {
  // The server lets nobody who only looks change anything, whatever is ticked.
  const looksOnly = role === 'viewer'
  return (
    <>
      {accessGridFor(trade, boxes).map(({ id, label, lines }) => (
        <View key={id} style={styles.section}>
          <Section>{tr(label)}</Section>
          {lines.map((line) => (
            <View key={line.id} style={styles.line} role="group" aria-label={tr(line.label)}>
              <Body>{tr(line.label)}</Body>
              <Chips>
                {ACCESS_ACTIONS.map((action) => {
                  const box = line.cells[action]
                  // A line need not have a box for each action; where it has none, no chip is
                  // drawn.
                  if (!box) return null
                  // For a viewer this decides which chips can still be tapped. A box that is on
                  // can be taken away, whichever it is, but of those that are off only the line's
                  // see box can be ticked.
                  const isOn = boxes.includes(box)
                  const heading = trc('access', ACTION_HEADING[action])
                  return (
                    <Chip
                      key={action}
                      label={isOn ? `✓ ${heading}` : heading}
                      active={isOn}
                      disabled={looksOnly && !isOn && box !== line.cells.see}
                      onPress={() => onToggle(box)}
                    />
                  )
                })}
              </Chips>
            </View>
          ))}
        </View>
      ))}
      {looksOnly && (
        <Body>{tr('A viewer can only look. To allow more, start from another option.')}</Body>
      )}
    </>
  )
}

const styles = StyleSheet.create({ section: { marginTop: 18 }, line: { marginBottom: 12 } })
