/*
 * Draws one chip for each theme mode and passes a tapped one to setMode; the choice lives in
 * useThemeMode, so the card has no state of its own.
 */
import { tr, trk } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { type ModeChoice, useThemeMode } from '#/ui/theme/theme'

/**
 * Chips appear in this order, and tr runs at each render, not here.
 */
const MODES: readonly [ModeChoice, string][] = [
  ['light', trk('Light')],
  ['dark', trk('Dark')],
  ['auto', trk('Follow phone')],
]

export function AppearanceCard() {
  const { mode, setMode } = useThemeMode()
  return (
    <Card guide="account.appearance">
      <Body strong>{tr('Appearance')}</Body>
      <Body>{tr('Light or dark. Printed bills stay the same.')}</Body>
      <Chips>
        {MODES.map(([key, label]) => (
          <Chip key={key} label={tr(label)} active={key === mode} onPress={() => setMode(key)} />
        ))}
      </Chips>
    </Card>
  )
}
