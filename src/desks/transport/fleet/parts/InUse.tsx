/*
 * Draws the given lines beside a switch and sends each turn of it as a change of isActive through
 * the caller's send. The position comes from the isActive property, with no copy kept here, and a
 * problem is shown below the switch. It can be turned only while no request is running and both
 * useMayPress and useDeed allow it.
 */
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { Err } from '#/desks/kit/Err'
import { useDeed } from '#/desks/kit/useDeed'
import { useMayPress } from '#/desks/kit/useMayPress'
import { trf } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { ToggleLine } from '#/ui/signin/ToggleLine'

interface InUseProps {
  /**
   * The type admits only PATCH requests under /fleet/, so a wrong method or path fails when
   * compiled.
   */
  sends: `PATCH /fleet/${string}`
  doing: string
  name: string
  isActive: boolean
  send: (change: { isActive: boolean }, keyed: Keyed) => Promise<unknown>
  children: ReactNode
}

/** A lorry or a driver, which is offered for trips or not. */
export function InUse({ sends, doing, name, isActive, send, children }: InUseProps) {
  const { busy, problem, run, mayDo } = useDeed({ sends, doing })
  const { mayPress } = useMayPress(sends)
  return (
    <>
      <ToggleLine
        value={isActive}
        onChange={(on) =>
          void run((keyed) => send({ isActive: on }, keyed), { step: 'use', replaces: true })
        }
        disabled={busy || !mayPress || !mayDo}
        label={trf('{0} in use', name)}
      >
        <View style={{ flex: 1 }}>{children}</View>
      </ToggleLine>
      <Err text={problem} />
    </>
  )
}
