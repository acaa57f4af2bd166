import { type ReactNode, useState } from 'react'
import { Btn } from '#/ui/doc/Btn'
import { AnewForm } from './anew'
import { Later } from './Desk'
import { FormSheet } from './FormSheet'

interface AddHereProps {
  /** What is made, translated: "+ Add room". */
  label: string
  /** The desk's own form for it, which says in its `onSaved` what was made. */
  children: ReactNode
}

/** Makes what is to be chosen where there is none yet: nobody leaves a form half typed to find where it is made. */
export function AddHere({ label, children }: AddHereProps) {
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <Btn kind="ghost" label={label} onPress={() => setOpen(true)} />
      {isOpen && (
        <OnItsOwn>
          <FormSheet title={label.replace(/^\+\s*/, '')} onClose={() => setOpen(false)}>
            {children}
          </FormSheet>
        </OnItsOwn>
      )}
    </>
  )
}

/** What the server refused of the form around it is none of this one's. */
export const OnItsOwn = ({ children }: { children: ReactNode }) => (
  <AnewForm value={{ again: undefined, enter: null }}>
    <Later>{children}</Later>
  </AnewForm>
)
