import type { ComponentType } from 'react'
import { useDesk } from '#/desks/kit/Desk'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr } from '#/i18n/tr'
import { sends } from '#/net/keep/paths'
import { Chips } from '#/ui/doc/Chips'
import { Here, usePlace } from '#/ui/page/leaving'

export interface SectionTab<Of extends object = object> {
  readonly key: string
  readonly label: string
  readonly Body: ComponentType<Of>
  /** What its forms send: what the server refused of that opens this tab. */
  readonly writes?: readonly string[]
}

interface SectionTabsProps<Of extends object> {
  /** Of its own within the desk: the chosen tab is still open after a look at a bill. */
  name: string
  tabs: readonly SectionTab<Of>[]
  /** What each of them is drawn with. */
  of: Of
}

/** Some lists of a page, of which one is shown. Typed text does not go with another tab without a question. */
export function SectionTabs<Of extends object>({ name, tabs, of }: SectionTabsProps<Of>) {
  const { again } = useDesk()
  const place = usePlace()
  const refused = again && tabs.find((one) => one.writes?.some((it) => sends(it, again.write)))
  const [key, setKey] = useVisitState(name, () => refused?.key)
  const shown = tabs.find((one) => one.key === key) ?? tabs[0]
  return (
    <>
      <Chips
        options={tabs.map((one) => [one.key, tr(one.label)] as const)}
        value={shown?.key ?? ''}
        onChange={(next) => {
          if (next !== shown?.key) place.leave(() => setKey(next))
        }}
      />
      <Here value={place}>{shown && <shown.Body key={shown.key} {...of} />}</Here>
    </>
  )
}
