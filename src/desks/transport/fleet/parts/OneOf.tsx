import { Chips } from '#/ui/doc/Chips'
import { Words } from '#/ui/Words'

interface OneOfProps {
  value: string | null
  onChange: (id: string | null) => void
  /** Ids, and what is known by them. */
  options: readonly (readonly [id: string, name: string])[]
  /** What is said where none may be chosen. */
  none?: string
  problem?: string | undefined
}

/** One of the shop's own records, as chips: `<OneOf {...form.of('vehicleId')} options={…} />`. */
export const OneOf = ({ value, onChange, options, none, problem }: OneOfProps) => (
  <>
    <Chips
      options={none === undefined ? options : [['', none], ...options]}
      value={value ?? ''}
      onChange={(id) => onChange(id || null)}
    />
    {problem !== undefined && <Words tone="danger">{problem}</Words>}
  </>
)
