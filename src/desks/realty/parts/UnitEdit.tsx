import { Answer } from '#/desks/kit/Answer'
import { useLoad } from '#/ui/page/useLoad'
import { getRealtyUnit } from '../client'
import { UnitForm } from './UnitForm'

/** A unit that could not be read is not changed: its form would hold nothing of it. */
export function UnitEdit({ id }: { id: string }) {
  const load = useLoad(() => getRealtyUnit(id), [id])
  return <Answer load={load}>{(unit) => <UnitForm existing={unit} />}</Answer>
}
