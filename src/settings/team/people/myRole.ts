import { getToken } from '../../../net/session'
import { roleOf } from '../../../store/roleOf'
import { useLoad } from '../../../ui/page/useLoad'

const readRole = async () => roleOf(await getToken())

/** The signed-in person's part in the shop; null until it is read. */
export const useMyRole = (): string | null => useLoad(readRole).data ?? null
