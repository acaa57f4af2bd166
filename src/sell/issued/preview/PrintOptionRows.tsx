/*
 * Shows the print options as a list in which each row is either a switch or a note on why it
 * cannot be switched here. The parent holds the choice: a press only reports the option's key, and
 * the row changes when a new list of chosen options comes back.
 */
import { Pressable, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Row } from '#/ui/page/Row'
import { Section } from '#/ui/page/Section'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { PRINT_OPTIONS, type PrintOption } from '../delivery/rules/documentTables'

interface PrintOptionRowsProps {
  /**
   * An option may be in here and still show no switch, since what it needs is checked first.
   */
  chosen: readonly PrintOption[]
  toggle: (option: PrintOption) => void
  /** The server's details of the bill are here. */
  hasFurniture: boolean
}

/** Which blocks the bill on this screen shows. */
export function PrintOptionRows({ chosen, toggle, hasFurniture }: PrintOptionRowsProps) {
  return (
    <>
      <Section>{tr('Shown on this screen')}</Section>
      <Card>
        {PRINT_OPTIONS.map(({ key, label, needs }, i) => {
          // Used only in the branch below. Options that need the PDF are never switched on this
          // screen; those that need the server turn into switches once hasFurniture is true.
          const missing = needs === 'pdf' ? tr('On the PDF') : tr('Needs sync')
          if (needs === 'pdf' || (needs === 'online' && !hasFurniture)) {
            return (
              <Row key={key} first={i === 0}>
                <View style={{ flex: 1 }}>
                  <Body strong>{tr(label)}</Body>
                </View>
                <Body dim>{missing}</Body>
              </Row>
            )
          }
          // The state is read from the parent's list on each render and never kept here, so the
          // switch and the bill cannot disagree.
          const on = chosen.includes(key)
          return (
            <Pressable
              key={key}
              role="switch"
              aria-label={tr(label)}
              aria-checked={on}
              onPress={() => toggle(key)}
            >
              {/* One press on the switch would otherwise count twice, there and on the row. */}
              <View aria-hidden style={{ pointerEvents: 'none' }}>
                <ToggleRow first={i === 0} label={tr(label)} value={on} onChange={() => {}} />
              </View>
            </Pressable>
          )
        })}
      </Card>
    </>
  )
}
