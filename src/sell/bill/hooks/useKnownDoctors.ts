import { getDoctors } from '#/desks/retail/client'
import { useLoad } from '#/ui/page/useLoad'
import { type Doctor, mergeDoctors } from '#/sell/counter/rules/doctors'

const NOBODY: readonly Doctor[] = []
/** Without a connection the phone's kept answer comes, or none. */
const knownDoctors = async () => mergeDoctors([], (await getDoctors()).items)

/** The doctors of the shop's list and of its earlier bills. */
export const useKnownDoctors = (): readonly Doctor[] => useLoad(knownDoctors).data ?? NOBODY
