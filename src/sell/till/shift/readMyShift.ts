import type { Read } from '#/net/client'
import { installId } from '#/store/installId'
import { type CounterSession, listPosShifts } from '../client'
import { myShift } from '../rules/openShifts'

/** This counter's open shift, as the server has it. */
export async function readMyShift(
  keptId: string | null,
  counterName: string,
  read?: Read,
): Promise<CounterSession | null> {
  return myShift(await listPosShifts(read), keptId, counterName, await installId())
}
