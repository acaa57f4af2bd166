/*
 * Draws a heading over one chip for each document passed in, and lights those whose value is in
 * `chosen`. It keeps no state: a press only hands the value to `onPress`.
 */
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import type { PrintDoc } from '#/settings/business/rules/printForm'

interface DocChipsProps {
  /**
   * Shown as given, so pass it translated; the documents' own labels go through `tr` here.
   */
  label: string
  docs: readonly PrintDoc[]
  chosen: readonly string[]
  onPress: (value: string) => void
}

/** The documents on which something prints. */
export const DocChips = ({ label, docs, chosen, onPress }: DocChipsProps) => (
  <>
    <Body strong style={{ marginTop: 14 }}>
      {label}
    </Body>
    <Chips>
      {docs.map((doc) => (
        <Chip
          key={doc.value}
          label={tr(doc.label)}
          active={chosen.includes(doc.value)}
          onPress={() => onPress(doc.value)}
        />
      ))}
    </Chips>
  </>
)
