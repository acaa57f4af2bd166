import { useEffect, useState } from 'react'
import { tr } from '#/i18n/tr'
import { type ConfirmAnswer, type ConfirmRequest, setConfirmer } from '#/net/confirm'
import { Sheet } from '#/ui/surfaces/Sheet'
import { ConfirmForm } from './ConfirmForm'

interface OpenRequest {
  /** Each request has a form of its own. */
  id: number
  request: ConfirmRequest
  answer: (answer: ConfirmAnswer | null) => void
}

let dismissOpen: (() => void) | null = null

/** Cancels the request that waits for the person, if one does. */
export const dismissConfirmChange = (): void => dismissOpen?.()

/** Asks for the reason and the PIN that the server wants before it takes a change. */
export function ConfirmChange() {
  const [open, setOpen] = useState<OpenRequest | null>(null)

  useEffect(() => {
    let current: OpenRequest | null = null
    let asked = 0
    const cancel = () => current?.answer(null)

    const removeConfirmer = setConfirmer((request) => {
      cancel()
      asked += 1
      const id = asked
      return new Promise((resolve) => {
        current = {
          id,
          request,
          answer(answer) {
            // A PIN that was checked too late must not speak for the request after it.
            if (current?.id !== id) return
            current = null
            setOpen(null)
            resolve(answer)
          },
        }
        setOpen(current)
      })
    })
    dismissOpen = cancel
    return () => {
      removeConfirmer()
      if (dismissOpen === cancel) dismissOpen = null
      // Whoever waits for the answer would wait for ever.
      cancel()
    }
  }, [])

  // In a browser the sheet that was made last lies on top, and the change often comes from one.
  if (!open) return null
  return (
    <Sheet
      visible
      title={open.request.needPin ? tr('Confirm with your PIN') : tr('Why are you changing this?')}
      onClose={() => open.answer(null)}
    >
      <ConfirmForm key={open.id} request={open.request} onAnswer={open.answer} />
    </Sheet>
  )
}
