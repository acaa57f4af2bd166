import type { ReactNode } from 'react'
import { Pressable } from 'react-native'
import { tr } from '#/i18n/tr'
import { Boundary, useAgain } from '#/ui/Boundary'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { useTheme } from '#/ui/theme/theme'

/** A part of the home screen that says so in its own place when it breaks. */
export const OwnPlace = ({ children }: { children: ReactNode }) => (
  <Boundary broken={<Broken />}>{children}</Boundary>
)

function Broken() {
  const t = useTheme()
  const again = useAgain()
  return (
    <Card>
      <Pressable role="button" onPress={again} hitSlop={12}>
        <Body style={{ color: t.accent }}>{tr('Could not load. Tap to try again.')}</Body>
      </Pressable>
    </Card>
  )
}
