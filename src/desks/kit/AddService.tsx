import { useState } from 'react'
import { refreshServices } from '#/billing/services'
import { tr } from '#/i18n/tr'
import { NewService } from '#/sell/bill/pickers/NewService'
import { Btn } from '#/ui/doc/Btn'
import { OnItsOwn } from './AddHere'
import type { PickedService } from './rules/picks'

interface AddServiceProps {
  /** What was looked for. */
  name?: string
  onMade: (service: PickedService) => void
}

/** Makes a service where one is to be chosen: nobody leaves a form half typed to find where services are made. */
export function AddService({ name = '', onMade }: AddServiceProps) {
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <Btn kind="ghost" label={tr('+ New service')} onPress={() => setOpen(true)} />
      {isOpen && (
        <OnItsOwn>
          <NewService
            name={name}
            onClose={() => setOpen(false)}
            onDone={(service) => {
              void refreshServices()
              onMade(service)
            }}
          />
        </OnItsOwn>
      )}
    </>
  )
}
