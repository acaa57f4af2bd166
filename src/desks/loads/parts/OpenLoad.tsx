import type { ReactNode } from 'react'
import { useInputs } from '#/desks/kit/Desk'
import { useVisitState } from '#/desks/kit/useVisitState'
import type { LoadsInputs } from '#/desks/loads/routes'
import { useBackGuard } from '#/shell/backGuards'
import { Here, usePlace } from '#/ui/page/leaving'
import { LoadPage } from './LoadPage'

interface OpenLoadProps {
  /** Where the loads are found; what the route names is opened here too. */
  renderList: (open: (id: string) => void) => ReactNode
}

/** A list of loads, or the one that was opened from it. */
export function OpenLoad({ renderList }: OpenLoadProps) {
  const { loadId } = useInputs<LoadsInputs['tiles']>()
  const [openId, setOpenId] = useVisitState<string | null>('load', () => loadId ?? null)
  const page = usePlace()
  useBackGuard(openId !== null, () => setOpenId(null))
  if (openId === null) return renderList(setOpenId)
  return (
    <Here value={page}>
      <LoadPage key={openId} id={openId} onBack={() => page.leave(() => setOpenId(null))} />
    </Here>
  )
}
