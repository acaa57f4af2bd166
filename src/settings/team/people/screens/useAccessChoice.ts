import { useState } from 'react'
import type { RecordScope } from '#/settings/team/rules/recordScope'
import { toggleBox, withNeeds } from '#/settings/team/rules/toggleBox'
import type { AccessOption } from '../rules/accessOptions'

/** What a person has when the editor opens; without a preset nobody has chosen for them yet. */
export interface AccessStart {
  preset: string | null
  role: string
  boxes: readonly string[]
}

const ALL: RecordScope = { recordScope: 'ALL', billAnyCustomer: false }

/** What stands chosen for a person before it is saved. */
export function useAccessChoice(
  start: AccessStart,
  givenScope: RecordScope | null,
  myRole: string | null,
) {
  const [preset, setPreset] = useState(start.preset)
  const [role, setRole] = useState(start.role)
  const [boxes, setBoxes] = useState<readonly string[]>(() => withNeeds(start.boxes))
  const [scope, setScope] = useState(givenScope ?? ALL)
  const [isTouched, setTouched] = useState(false)
  const keepsRole = start.role !== 'owner' && (start.role !== 'admin' || myRole === 'owner')
  const touched =
    <Values extends unknown[]>(change: (...values: Values) => void) =>
    (...values: Values) => {
      setTouched(true)
      change(...values)
    }
  return {
    preset,
    role,
    boxes,
    scope,
    isTouched,
    pick: touched((option: AccessOption) => {
      setPreset(option.id)
      setBoxes([...option.boxes])
      setRole(option.id === 'custom' && keepsRole ? start.role : option.role)
    }),
    toggle: touched((box: string) => setBoxes((now) => toggleBox(now, box, !now.includes(box)))),
    setScope: touched(setScope),
    /** The ticks are an option of their own now. */
    savedAs: setPreset,
  }
}
