import { useState } from 'react'
import { refreshServices } from '#/billing/services'
import { tr } from '#/i18n/tr'
import { NewService } from '#/sell/bill/pickers/NewService'
import { Btn } from '#/ui/doc/Btn'
import { AnewForm } from './anew'
import { Later } from './Desk'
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
        // What the server refused of the form around it is none of this one's.
        <AnewForm value={{ again: undefined, enter: null }}>
          <Later>
            <NewService
              name={name}
              onClose={() => setOpen(false)}
              onDone={(service) => {
                void refreshServices()
                onMade(service)
              }}
            />
          </Later>
        </AnewForm>
      )}
    </>
  )
}
