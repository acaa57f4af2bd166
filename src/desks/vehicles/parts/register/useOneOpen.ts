import { useState } from 'react'
import { useBackGuard } from '#/shell/backGuards'
import { askToLeave } from '#/ui/page/useAskedBack'

export interface OneOpen {
  openId: string | null
  /** Opens the form of this entry, or closes it. */
  toggle: (id: string) => void
  close: () => void
  /** Something was typed: from now on nothing closes the form without a question. */
  onTyped: () => void
}

/** Of the forms under the entries of a list, one is open at a time. */
export function useOneOpen(): OneOpen {
  const [openId, setOpenId] = useState<string | null>(null)
  const [isTyped, setTyped] = useState(false)
  const show = (id: string | null) => {
    setTyped(false)
    setOpenId(id)
  }
  const ask = (id: string | null) => (isTyped ? askToLeave(() => show(id)) : show(id))
  useBackGuard(isTyped, () => ask(null))
  return {
    openId,
    toggle: (id) => ask(id === openId ? null : id),
    close: () => show(null),
    onTyped: () => setTyped(true),
  }
}
