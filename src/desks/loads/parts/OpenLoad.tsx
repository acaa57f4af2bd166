import type { ReactNode } from 'react'
import { useInputs } from '#/desks/kit/Desk'
import { useOverList } from '#/desks/kit/useOverList'
import type { LoadsInputs } from '#/desks/loads/routes'
import { LoadPage } from './LoadPage'

interface OpenLoadProps {
  /** Where the loads are found; what the route names is opened here too. */
  renderList: (open: (id: string) => void) => ReactNode
}

/** A list of loads, or the one that was opened from it. */
export function OpenLoad({ renderList }: OpenLoadProps) {
  const { loadId } = useInputs<LoadsInputs['tiles']>()
  const { open, show, leave, around } = useOverList<string>('load', loadId)
  if (open === null) return renderList(show)
  return around(<LoadPage key={open} id={open} onBack={leave} />)
}
