/*
 * Draws the bottom bar and decides what lies over the tab's screen: nothing, the add sheet or the
 * voice screen. A choice in the sheet either opens a route through `shell` or, where it has none,
 * brings up the voice screen. That screen can lead back to the sheet or hand its draft to a new
 * invoice.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { assistantOverlays } from '../assistant/routes'
import { tr } from '../i18n/tr'
import { canDo } from '../settings/team/rules/canDo'
import { useMyBoxes } from '../trade/useMyBoxes'
import { useTemplate } from '../trade/useTemplate'
import { BottomNav } from '../ui/signin/BottomNav'
import { useTheme } from '../ui/theme/theme'
import { AddSheet } from './add/AddSheet'
import { addRoute } from './add/addRows'
import type { Shell } from './areaRoutes'

interface TabControlsProps {
  /** The name of the screen on show. */
  active: string
  shell: Shell
}

/** The bottom bar, with what it opens over the tab's screen. */
export function TabControls({ active, shell }: TabControlsProps) {
  const t = useTheme()
  const { words } = useTemplate()
  // One value for both, so the sheet and the voice screen are never open together.
  const [over, setOver] = useState<'voice' | 'add' | null>(null)
  const close = () => setOver(null)
  // Without this right the bar gets no microphone action and the sheet no voice tile.
  const maySpeak = canDo(useMyBoxes(), 'ai.read')
  const { VoiceInvoiceScreen } = assistantOverlays

  // The sheet calls `close` before this, so 'voice' is set after null and wins.
  function pick(key: string): void {
    const route = addRoute(key)
    if (route) shell.open(route)
    else setOver('voice')
  }

  return (
    <>
      <BottomNav
        t={t}
        active={active}
        itemsLabel={tr(words.items)}
        onTab={(name) => shell.open({ name })}
        onMic={maySpeak ? () => setOver('voice') : undefined}
        onAdd={() => setOver('add')}
      />
      <AddSheet
        visible={over === 'add'}
        onClose={close}
        onPick={pick}
        mayShow={shell.mayShow}
        maySpeak={maySpeak}
      />
      {over === 'voice' && (
        <View style={StyleSheet.absoluteFill}>
          <VoiceInvoiceScreen
            onBack={close}
            onByHand={() => setOver('add')}
            onReview={(voiceDraft) => {
              close()
              shell.open({ name: 'newInvoice', voiceDraft })
            }}
          />
        </View>
      )}
    </>
  )
}
