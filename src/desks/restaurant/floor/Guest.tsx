import type { ReactNode } from 'react'
import { Head } from '#/desks/kit/Head'
import { Card } from '#/ui/doc/Card'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { Chips } from '#/ui/page/Chips'

interface GuestProps {
  name: string
  when: string
  facts: Parameters<typeof dotted>[0]
  /** Buttons. */
  children: ReactNode
}

/** Somebody who comes or waits, and what can be done about it. */
export const Guest = ({ name, when, facts, children }: GuestProps) => (
  <Card label={name}>
    <Head name={name} what={when} />
    <Body dim>{dotted(facts)}</Body>
    <Chips>{children}</Chips>
  </Card>
)
